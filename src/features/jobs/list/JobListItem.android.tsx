import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import { JobListItemDropdown } from '../JobListItemDropdown';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';

type Props = {
  job: Job;
  onAccept: (job: Job) => void;
  onDismiss: (job: Job) => void;
  onUndo: (job: Job) => void;
};

export const JobListItem = ({ job, onAccept, onDismiss, onUndo }: Props) => {
  const menuOpts = job.isRejected
    ? [{ text: t('Undo'), handler: () => onUndo(job) }]
    : [
        { text: t('accept'), handler: () => onAccept(job) },
        { text: t('dismiss'), handler: () => onDismiss(job) },
      ];
  return (
    <View style={styles.row}>
      <TouchableOpacity accessibilityRole="button" onPress={() => onNavigate(job)} style={styles.body}>
        <AssignmentListItemWithPeriod vacancy={job.vacancy} />
      </TouchableOpacity>
      <JobListItemDropdown menuOpts={menuOpts} />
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
  body: { flex: 1, flexDirection: 'row', paddingRight: SIDE_PADDING_ANDROID },
});
