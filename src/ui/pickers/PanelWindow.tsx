import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { t } from '#/core/text';
import { ModalWindow } from '../modals/ModalWindow';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { PickerWrapper } from './PickerWrapper';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  /** For a choice that counts only when "Done" closes the panel. */
  onDone?: () => void;
  children?: ReactNode;
};

/** The iOS panel with wheels, over whatever asks for it, also over a dialog or a long page. */
export const PanelWindow = ({ isOpen, onClose, onDone = onClose, children }: Props) => {
  const risen = useSharedValue(0);
  return (
    <ModalWindow
      label={t('Choose')}
      visible={isOpen}
      onDismiss={onClose}
      entrance="slide"
      backdropColor="transparent"
      style={styles.foot}
    >
      <View style={styles.panel}>
        <PickerWrapper popupRef={risen} onDonePress={onDone}>
          {children}
        </PickerWrapper>
      </View>
    </ModalWindow>
  );
};

const styles = StyleSheet.create({
  foot: { justifyContent: 'flex-end', paddingHorizontal: 0, paddingBottom: 0 },
  panel: { height: getResponsiveValue(300) },
});
