import { Alert } from 'react-native';
import { describeDeletion } from '#/core/access/assignmentTexts';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import type { VacancyForm } from '../record/VacancyForm';

export interface Deletion {
  deleteObject: () => void;
  /** Takes the days that aren't settled. */
  deleteFromToday: () => void;
  /** Whether the settled days may go too. */
  canDeleteAllDays: boolean;
}

/** Of a vacancy that has begun, people may mean the days that were worked or not: it names them and who worked them. */
export function confirmDelete({ details = [] }: Pick<VacancyForm, 'details'>, deletion: Deletion) {
  const dates = details.flatMap(({ startDate }) => startDate ?? []);
  const { isUnderWay, lines } = describeDeletion(dates, details);
  const all = { style: 'destructive', onPress: deletion.deleteObject } as const;
  const parts = [
    { text: t('Yes, from today on'), onPress: deletion.deleteFromToday },
    ...(deletion.canDeleteAllDays ? [{ text: t('Yes, all days'), ...all }] : []),
  ];
  Alert.alert(
    t('Delete Vacancy'),
    [t('Are you sure you would like to cancel this vacancy?'), lines.join('\n')].join(isUnderWay ? '\n' : ' ').trim(),
    [
      { text: t('cancel'), style: 'cancel' },
      // Android puts the last answer first.
      ...(isUnderWay ? (isIos ? parts : [...parts].reverse()) : [{ text: t('delete'), ...all }]),
    ],
    { cancelable: false },
  );
}
