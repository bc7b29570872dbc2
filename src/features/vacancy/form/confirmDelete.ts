import { Alert } from 'react-native';
import { isSettled } from '#/core/access/isSettled';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { type Holding, listHoldings, listMeantDays } from '../record/holdings';
import { nameDays } from '../record/nameDays';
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
  const hasBegun = listMeantDays(details).length < details.length;
  const lines = [
    t('Are you sure you would like to cancel this vacancy?'),
    ...listHoldings(details).flatMap((holding) => describe(holding, hasBegun)),
    ...(hasBegun ? describeUnfilled(details) : []),
  ];
  const all = { style: 'destructive', onPress: deletion.deleteObject } as const;
  const parts = [
    { text: t('Yes, from today on'), onPress: deletion.deleteFromToday },
    ...(deletion.canDeleteAllDays ? [{ text: t('Yes, all days'), ...all }] : []),
  ];
  Alert.alert(
    t('Delete Vacancy'),
    lines.join(hasBegun ? '\n' : ' '),
    [
      { text: t('cancel'), style: 'cancel' },
      // Android puts the last answer first.
      ...(hasBegun ? (isIos ? parts : [...parts].reverse()) : [{ text: t('delete'), ...all }]),
    ],
    { cancelable: false },
  );
}

function describe({ assignment, days }: Holding, namesDays: boolean) {
  if (!assignment?.employee) return [];
  const { firstName, lastName } = assignment.employee;
  const values = { firstName, lastName, days: nameDays(days) };
  if (days.every(isSettled)) return t('{{firstName}} {{lastName}} worked on {{days}}.', values);
  return namesDays
    ? t('The assignment filled by {{firstName}} {{lastName}} on {{days}} will be cancelled.', values)
    : t('The assignment filled by {{firstName}} {{lastName}} will be cancelled.', values);
}

function describeUnfilled(details: NonNullable<VacancyForm['details']>) {
  const days = details.filter((day) => isSettled(day) && !day.assignmentId);
  return days.length > 0 ? [t('Already over: {{days}}.', { days: nameDays(days) })] : [];
}
