import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useMyUserAccess } from '#/core/access/useCanDo';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { ImpersonationModal } from './ImpersonationModal';
import { useActingUserId } from './useActingUserId';

interface Props {
  icon: 'keyboard-arrow-right' | 'chevron-right';
  iconColor: string;
  iconSize: number;
  textColor: string;
  fontSize: number;
  style: StyleProp<ViewStyle>;
}

/**
 * The drawer's row that opens the dialog, with what both looks share. Only system administrators have it, whomever they
 * act as. It is green while somebody is acted as.
 */
export const ImpersonationRow = ({ icon, iconColor, iconSize, textColor, fontSize, style }: Props) => {
  const access = useMyUserAccess();
  const isActing = useActingUserId() !== undefined;
  const [isOpen, setIsOpen] = useState(false);
  if (!access?.isSysAdmin && !access?.me?.actualUser?.isSystemAdministrator) return null;
  return (
    <>
      <Touchable
        accessibilityRole="button"
        // As an `aria-` attribute only tabs, rows and options may have it.
        accessibilityState={{ selected: isActing }}
        onPress={() => setIsOpen(true)}
        style={[styles.row, style, isActing && styles.acting]}
      >
        <Text style={{ fontSize, color: isActing ? colorsV2.white : textColor }}>Impersonation</Text>
        <MaterialIcon set={MATERIAL_ICON_SET} name={icon} color={iconColor} size={iconSize} />
      </Touchable>
      <ImpersonationModal isActive={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  acting: { backgroundColor: colorsV2.green100 },
});
