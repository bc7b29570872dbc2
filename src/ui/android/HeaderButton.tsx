/*
 * Draws a white icon in a square touch area for the Android header. The inner view wraps the icon
 * closely, so a child placed absolutely, such as the unread dot, sits at the icon's corner and not
 * at that of the larger square.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';

type Props = {
  icon: 'menu' | 'arrow-back' | 'notifications';
  /** What the screen reader calls it. */
  label: string;
  /**
   * Left undefined by buttons that open nothing, so that no expanded or collapsed state is set on
   * them.
   */
  isExpanded?: boolean;
  onPress: () => void;
  iconStyle?: StyleProp<TextStyle>;
  /** Drawn over the icon. */
  children?: ReactNode;
};

/**
 * `onPress` is called through an arrow function, so the handler doesn't receive the press event as
 * an argument.
 */
export const HeaderButton = ({ icon, label, isExpanded, onPress, iconStyle, children }: Props) => (
  <Touchable
    accessibilityLabel={label}
    accessibilityRole="button"
    aria-expanded={isExpanded}
    isIcon
    onPress={() => onPress()}
    style={headerButtonStyle}
  >
    <View>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={icon}
        color={colors.white}
        size={getResponsiveValue(28)}
        style={iconStyle}
      />
      {children}
    </View>
  </Touchable>
);

/**
 * Exported so that the dropdown in `HeaderRight` takes up the same square as the buttons beside
 * it.
 */
export const headerButtonStyle: ViewStyle = {
  width: getResponsiveValue(50),
  height: getResponsiveValue(50),
  alignItems: 'center',
  justifyContent: 'center',
};
