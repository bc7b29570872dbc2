/*
 * Shows a list wheel at the foot of a modal window. The caller owns the open state: both
 * dismissing the window and pressing Done merely call `onClose`, and the panel goes once `isOpen`
 * turns false.
 */
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { PickerWrapper } from '#/ui/ios/PickerWrapper';
import { ModalWindow } from '#/ui/modals/ModalWindow';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { ListWheel, type ListWheelProps } from '#/ui/widgets/ListWheel';

type Props<Value> = ListWheelProps<Value> & { isOpen: boolean; onClose: () => void };

/** The iOS wheel in a panel that rises over whatever asks for it, also over a dialog or a long page. */
export const WheelPanel = <Value,>({ isOpen, onClose, ...wheel }: Props<Value>) => {
  // PickerWrapper is given a shared value, but nothing here changes it from 0: the window's slide
  // entrance brings the panel up.
  const risen = useSharedValue(0);
  return (
    <ModalWindow visible={isOpen} onDismiss={onClose} entrance="slide" backdropColor="transparent" style={styles.foot}>
      <View style={styles.panel}>
        <PickerWrapper popupRef={risen} onDonePress={onClose}>
          <ListWheel {...wheel} />
        </PickerWrapper>
      </View>
    </ModalWindow>
  );
};

/**
 * `flex-end` puts the panel at the bottom, and the zero paddings leave no gap beside or below it.
 */
const styles = StyleSheet.create({
  foot: { justifyContent: 'flex-end', paddingHorizontal: 0, paddingBottom: 0 },
  panel: { height: getResponsiveValue(300) },
});
