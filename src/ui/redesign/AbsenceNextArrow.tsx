import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';

type Props = { disabled?: boolean; error?: boolean };

/** The end of a row that leads on. Disabled it can't be seen but keeps its place. */
export const AbsenceNextArrow = ({ disabled = false, error = false }: Props) => (
  <MaterialIcon
    set={MATERIAL_ICON_SET}
    name="chevron-right"
    color={error ? colorsV2.deepRed100 : colorsV2.deepBlue20}
    size={getResponsiveValue(24)}
    style={{ paddingLeft: getResponsiveValue(4), opacity: disabled ? 0 : 1 }}
  />
);
