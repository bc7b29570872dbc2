import { StyleSheet } from 'react-native';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/** The frame of the rows of a form. */
export const formRow = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingVertical: getResponsiveValue(8),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(0, 0, 0, 0.2)',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  /** What stands at the right of an option: the label gives way to it. */
  right: { flexDirection: 'row', alignItems: 'center' },
  value: { flexShrink: 1, maxWidth: 200, textAlign: 'right' },
  /** With enlarged text: what doesn't fit beside the label stands below it, and takes as many lines as it needs. */
  enlarged: { flexWrap: 'wrap', alignContent: 'center' },
  enlargedRight: { flexShrink: 1, marginLeft: 'auto' },
  enlargedValue: { maxWidth: '100%' },
});
