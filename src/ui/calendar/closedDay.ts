import { t } from '#/core/text';
import { colors } from '../theme/colors';
import type { DayMark } from './Day';

/** How a day looks on which nobody works. */
export const closedDay: DayMark = {
  disabled: true,
  selected: true,
  selectedColor: colors.grey5,
  label: t('Closed'),
};
