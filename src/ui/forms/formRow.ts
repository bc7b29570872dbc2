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
  /** Enlarged, both take as many lines as they need. */
  enlarged: { flexShrink: 1 },
  value: { flexShrink: 1, maxWidth: 200, textAlign: 'right' },
});
