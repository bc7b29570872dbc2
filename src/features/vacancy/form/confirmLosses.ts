/*
 * Puts the people who would lose work by a save into one question, and gives the answer as a
 * promise of true or false.
 */
import { Alert } from 'react-native';
import { describeLosses } from '#/core/access/assignmentTexts';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { listHoldings } from '../record/holdings';
import type { Losses } from '../record/losses';

/** Asks before a save cancels somebody's work. */
export const confirmLosses = ({ takenOff, busy }: Losses) =>
  new Promise<boolean>((answer) => {
    // The first assignment of a holding names the person; one without an employee adds no line.
    const reasons = listHoldings(busy).flatMap(({ assignments: [assignment], days }) =>
      assignment?.employee
        ? t('{{firstName}} {{lastName}} isn’t free at the new hours on {{days}}.', {
            ...assignment.employee,
            days: nameDays(days.flatMap(({ startDate }) => startDate ?? [])),
          })
        : [],
    );
    // It can't be dismissed without an answer, since the promise settles through the two buttons
    // alone.
    Alert.alert(
      t('Save changes'),
      [
        t('Are you sure you would like to save these changes?'),
        ...reasons,
        ...describeLosses([...takenOff, ...busy]),
      ].join('\n'),
      [
        { text: t('No'), style: 'cancel', onPress: () => answer(false) },
        { text: t('Yes'), onPress: () => answer(true) },
      ],
      { cancelable: false },
    );
  });
