import { isIos } from '#/core/platform';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** Above each part of a timesheet that waits for a decision. */
export const sectionTitle = {
  marginTop: getResponsiveValue(16),
  fontSize: getResponsiveValue(isIos ? 17 : 20),
  lineHeight: getResponsiveValue(isIos ? 22 : 26),
  fontWeight: isIos ? '600' : '700',
  color: colors.black,
} as const;
