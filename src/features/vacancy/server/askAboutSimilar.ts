import { Alert } from 'react-native';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import type { SavedVacancy } from '../record/VacancyForm';

/**
 * Whether it was created may be unknown, and somebody may have changed it since: only people can tell whether this new one is
 * theirs.
 */
export function askAboutSimilar(
  { id, position, details }: SavedVacancy,
  answers: { take: () => void; createAnother: () => void },
) {
  const days = nameDays(details?.flatMap((day) => day?.startDate ?? []) ?? []);
  Alert.alert(
    t('Is this your vacancy?'),
    t('#{{id}} {{title}}, {{days}}, is new since you tried to create yours.', { id, title: position?.title, days }),
    [
      { text: t('cancel'), style: 'cancel' },
      { text: t('No, create another'), onPress: answers.createAnother },
      { text: t('Yes'), onPress: answers.take },
    ],
  );
}
