import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { ModalWindow } from '../modals/ModalWindow';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { ListWheel, type ListWheelProps } from './ListWheel';
import { PickerWrapper } from './PickerWrapper';

type Props<Value> = ListWheelProps<Value> & {
  isOpen: boolean;
  onClose: () => void;
  /** For a choice that counts only when "Done" closes the panel. */
  onDone?: () => void;
};

/** The iOS wheel in a panel that rises over whatever asks for it, also over a dialog or a long page. */
export const WheelPanel = <Value,>({ isOpen, onClose, onDone = onClose, ...wheel }: Props<Value>) => {
  const risen = useSharedValue(0);
  return (
    <ModalWindow visible={isOpen} onDismiss={onClose} entrance="slide" backdropColor="transparent" style={styles.foot}>
      <View style={styles.panel}>
        <PickerWrapper popupRef={risen} onDonePress={onDone}>
          <ListWheel {...wheel} />
        </PickerWrapper>
      </View>
    </ModalWindow>
  );
};

const styles = StyleSheet.create({
  foot: { justifyContent: 'flex-end', paddingHorizontal: 0, paddingBottom: 0 },
  panel: { height: getResponsiveValue(300) },
});
