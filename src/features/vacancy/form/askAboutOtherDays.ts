import { Alert } from 'react-native';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { setSameForAllDays } from '../record/changes';
import type { VacancyForm } from '../record/VacancyForm';
import { toDetailInput } from '../server/vacancyInputs';

/** Days with details of their own, which they would lose because a day was added or taken off. */
function findOtherDays(vacancy: VacancyForm) {
  if (!vacancy.isSetAside || !vacancy.SAME_FOR_ALL_DAYS) return [];
  const apart = setSameForAllDays(vacancy, false);
  const isChanged = (date: string) =>
    !isDeepEqual(toDetailInput(vacancy, true, date), toDetailInput(apart, false, date));
  return Object.keys(vacancy.DATES ?? {}).filter(isChanged);
}

/** Goes on at once where no other days change. */
export function askAboutOtherDays(vacancy: VacancyForm, answers: { keep: () => void; change: () => void }) {
  const days = findOtherDays(vacancy);
  if (days.length === 0) return answers.change();
  Alert.alert(
    t('Keep the other days as they are?'),
    t('The hours, reason or codes of {{days}} would change.', { days: nameDays(days) }),
    [
      { text: t('cancel'), style: 'cancel' },
      { text: t('No, change them'), onPress: answers.change },
      { text: t('Yes, keep them'), onPress: answers.keep },
    ],
  );
}
