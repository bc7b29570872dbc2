/*
 * Makes one row of a day's list, with a menu entry that verifies the assignment or takes that
 * back, whichever its present state calls for.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { ListRow } from '#/ui/lists/ListRow';
import { colors } from '#/ui/theme/colors';
import { AssignmentSummary } from './AssignmentSummary';
import type { DayToVerify } from './DayToVerify';
import { describeDay } from './describeDay';

type Props = {
  assignment: DayToVerify;
  /** Gets what the row calls the day. */
  onPress: (name: string) => void;
  onVerify: () => void;
  isBusy: boolean;
};

export const AssignmentsListItem = ({ assignment, onPress, onVerify, isBusy }: Props) => {
  const day = describeDay(assignment);
  // On iOS, work without an absence goes by its position. The same name goes to `onPress`, so the
  // opened page can repeat it.
  const name = isIos && day.isVacancy ? day.title : day.substitute;
  return (
    <ListRow
      onPress={() => onPress(name)}
      menuOpts={[{ text: t(day.isVerified ? 'Undo verify' : 'Verify'), handler: onVerify, color: colors.deepBlue }]}
      isBusy={isBusy}
    >
      <AssignmentSummary name={name} {...day} />
    </ListRow>
  );
};
