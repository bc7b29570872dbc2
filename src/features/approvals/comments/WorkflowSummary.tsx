/*
 * Shows how far a request has come in its workflow: a title and up to four framed boxes of group
 * names. A box appears only when its prop holds something, and a denial removes the pending and
 * next boxes while the approved one stays. Box does the layout for all four, joining the names
 * with line breaks and taking its frame colours from the style it is given.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

type Props = {
  workflowName: string;
  pendingApproverGroupHeaderName?: string | null;
  /**
   * Any non-empty name here counts as a denial; null, undefined and an empty text do not.
   */
  deniedApproverGroupHeaderName?: string | null;
  /**
   * Null entries are allowed, as Box filters them out before joining: ['A', null, 'B'] shows A and
   * B on two lines.
   */
  approvedApproverGroupHeaderNames?: readonly (string | null)[] | null;
  /**
   * A step or its group may be null. Either one turns into an undefined name, which Box leaves
   * out.
   */
  nextSteps?: readonly ({ approverGroupHeader: { name: string } | null } | null)[] | null;
};

/** Which groups of approvers have decided, whose turn it is, and who comes next. A denial ends the way. */
export const WorkflowSummary = ({
  workflowName,
  pendingApproverGroupHeaderName: pending,
  deniedApproverGroupHeaderName: denied,
  approvedApproverGroupHeaderNames: approved,
  nextSteps,
}: Props) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={styles.title}>
      {workflowName}
    </Text>
    <View style={styles.boxes}>
      {Boolean(approved?.length) && <Box heading={t('Approved by')} names={approved} style={styles.approved} />}
      {Boolean(denied) && <Box heading={t('Denied by')} names={[denied]} style={styles.denied} />}
      {!denied && Boolean(pending) && <Box heading={t('Pending')} names={[pending]} style={styles.pending} />}
      {!denied && Boolean(nextSteps?.length) && (
        <Box
          heading={t('Next')}
          names={nextSteps?.map((step) => step?.approverGroupHeader?.name)}
          style={styles.next}
          color={PALE}
        />
      )}
    </View>
  </View>
);

type BoxProps = {
  heading: string;
  names?: readonly (string | null | undefined)[] | null;
  /**
   * Comes after styles.box in the style array, so on a clash it wins over the shared frame.
   */
  style: object;
  /**
   * Colours the names only; the heading above the box keeps its own colour.
   */
  color?: string;
};

const Box = ({ heading, names, style, color = colors.deepBlue }: BoxProps) => (
  <View style={styles.column}>
    <Text style={styles.heading}>{heading}:</Text>
    <View style={[styles.box, style]}>
      <Text style={[styles.name, { color }]}>{names?.filter(Boolean).join('\n')}</Text>
    </View>
  </View>
);

/**
 * Has to stand above styles, which reads it as soon as the module loads. WorkflowSummary can use
 * it from further up because it reads it only when rendering.
 */
const PALE = 'rgba(5, 0, 57, 0.5)';

/**
 * Two columns of 48% fit in a row and the remaining 4% becomes the gap between them, so a third
 * box wraps to the next row. The box grows to fill its column, which gives neighbours the same
 * height even when one lists more names.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: SIDE_PADDING_IOS, paddingTop: getResponsiveValue(20) },
  title: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  column: { width: '48%', marginTop: getResponsiveValue(12) },
  heading: {
    marginBottom: getResponsiveValue(4),
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    color: colors.black,
  },
  box: {
    flexGrow: 1,
    justifyContent: 'center',
    minHeight: getResponsiveValue(44),
    padding: getResponsiveValue(8),
    borderWidth: 1,
    borderRadius: getResponsiveValue(4),
  },
  approved: { backgroundColor: colorsV2.green10, borderColor: colors.emerald },
  denied: { backgroundColor: colorsV2.red20, borderColor: colors.redDark },
  pending: { borderColor: colors.deepBlue },
  next: { borderColor: PALE },
  name: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), textAlign: 'center' },
});
