import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { Spinner } from '#/ui/Spinner';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import { JobListItemDropdown } from '../JobListItemDropdown';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';

type Props = {
  job: Job;
  /** The job is being accepted. */
  isBusy: boolean;
  /** Not given while any job is being accepted. */
  onAccept?: (job: Job) => void;
  onDismiss: (job: Job) => void;
  onUndo: (job: Job) => void;
};

export const JobListItem = ({ job, isBusy, onAccept, onDismiss, onUndo }: Props) => {
  const menuOpts = job.isRejected
    ? [{ text: t('Undo'), handler: () => onUndo(job) }]
    : [
        ...(onAccept ? [{ text: t('accept'), handler: () => onAccept(job) }] : []),
        { text: t('dismiss'), handler: () => onDismiss(job) },
      ];
  return (
    <View style={styles.row}>
      <TouchableOpacity accessibilityRole="button" onPress={() => onNavigate(job)} style={styles.body}>
        <AssignmentListItemWithPeriod vacancy={job.vacancy} />
      </TouchableOpacity>
      {isBusy ? (
        <View accessible accessibilityLabel={t('Loading')} style={styles.busy}>
          <Spinner size={getResponsiveValue(24)} color={colors.grey1} />
        </View>
      ) : (
        <JobListItemDropdown menuOpts={menuOpts} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1,
    borderColor: colors.mercury,
  },
  busy: { width: 44, alignItems: 'center' },
  body: { flex: 1, flexDirection: 'row', paddingRight: SIDE_PADDING_ANDROID },
});
