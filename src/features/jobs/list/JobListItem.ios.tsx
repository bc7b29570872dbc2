import { StyleSheet, TouchableOpacity } from 'react-native';
import { t } from '#/core/text';
import { SwipeableRightSection } from '#/ui/ios/SwipeableRightSection';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SwipeRow } from '#/ui/widgets/SwipeRow';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';

type Props = { job: Job; onDismiss: (job: Job) => void; onUndo: (job: Job) => void };

export const JobListItem = ({ job, onDismiss, onUndo }: Props) => (
  <SwipeRow
    renderActions={(progress, close) => (
      <SwipeableRightSection
        progress={progress}
        onPressButton={() => (job.isRejected ? onUndo : onDismiss)(job)}
        onClose={close}
        buttonColor={colors.red}
        buttonLabel={t(job.isRejected ? 'Undo' : 'dismiss')}
      />
    )}
  >
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.8} onPress={() => onNavigate(job)} style={styles.row}>
      <AssignmentListItemWithPeriod vacancy={job.vacancy} />
    </TouchableOpacity>
  </SwipeRow>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
});
