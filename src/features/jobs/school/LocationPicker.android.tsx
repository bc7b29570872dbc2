import { ScrollView, StyleSheet } from 'react-native';
import { PickerOption } from '#/ui/android/PickerOption';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import type { LocationPickerProps } from './InfoProfile';

export const LocationPicker = ({ locations, chosenId, onChoose, isOpen, onClose }: LocationPickerProps) => (
  <ModalContainer visible={isOpen} setVisibility={onClose} withBackdropPress>
    <ScrollView style={styles.list}>
      {locations.map(({ id, name }) => (
        <PickerOption key={id} label={name} selected={id === chosenId} onPress={() => onChoose(id)} />
      ))}
    </ScrollView>
  </ModalContainer>
);

const styles = StyleSheet.create({ list: { flexGrow: 0 } });
