/*
 * Shows dialogs, the panel that slides up with a picker, and the picker fields. Each example owns
 * the state that says whether it is open and hands the modal a way to change it, so opening always
 * starts with a button here and closing comes back through a callback. The two looks differ: both
 * get the dialogs, but `ios` adds the panel and `android` the picker fields.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { FloatingModal } from '../modals/FloatingModal';
import { ModalContainer } from '../modals/ModalContainer';
import { Picker } from '../pickers/Picker';
import { PickerOption } from '../pickers/PickerOption';
import { PickerWrapper } from '../pickers/PickerWrapper';
import { usePickerAnimation } from '../pickers/usePickerAnimation';
import { UniversalButton } from '../redesign/UniversalButton';
import { colors } from '../theme/colors';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * The modals get their visible box from this style, which the content brings along itself.
 */
const card = { padding: 24, gap: 16, borderRadius: 8, backgroundColor: colors.white };

const Dialogs = () => {
  // The dialog's own button calls the `closeModal` it was given and not `setOpen`; this goes back
  // to false only when FloatingModal reports through `onClose`.
  const [isOpen, setOpen] = useState(false);
  // Shown in the heading, so that one can see whether closing the dialog was reported to its
  // owner.
  const [closes, setCloses] = useState(0);
  // ModalContainer is given the setter itself, where FloatingModal gets a separate `onClose`.
  const [visible, setVisible] = useState(false);
  return (
    <>
      <State name={`FloatingModal: its owner has heard of ${closes} closes`}>
        <UniversalButton title="Open dialog" variant="secondary" onPress={() => setOpen(true)} />
        <FloatingModal
          label="Delete this absence?"
          isOpen={isOpen}
          onClose={() => {
            setOpen(false);
            setCloses(closes + 1);
          }}
        >
          {(closeModal) => (
            <View style={card}>
              <Text>Delete this absence?</Text>
              <UniversalButton title="Yes" variant="danger" onPress={() => closeModal()} />
            </View>
          )}
        </FloatingModal>
      </State>
      <State name="ModalContainer: closes beside the card and in the background">
        <UniversalButton title="Open modal" variant="secondary" onPress={() => setVisible(true)} />
        <ModalContainer label="Notice" visible={visible} setVisibility={setVisible} withBackdropPress>
          <View style={card}>
            <Text>Only part of the screen is mine.</Text>
          </View>
        </ModalContainer>
      </State>
    </>
  );
};

/**
 * The fixed height and the hidden overflow give the panel a small screen of its own, and whatever
 * lies outside that box is cut off.
 */
const Panel = () => {
  const { isPickerVisible, togglePickerVisibility, togglePickerAnimation, pickerPopupRef } = usePickerAnimation();
  // Used by the button and by the panel's Done alike, so the button's title stays in step with the
  // panel. The two calls belong together: one records the new state, the other sets off the
  // movement. With only one of them, the title would say 'Lower' over a panel that had not been
  // raised, or the reverse.
  const toggle = () => {
    togglePickerVisibility(!isPickerVisible);
    togglePickerAnimation();
  };
  return (
    <State name="PickerWrapper: press to raise it" height={700}>
      <View style={{ flex: 1, overflow: 'hidden' }}>
        <UniversalButton title={isPickerVisible ? 'Lower' : 'Raise'} variant="secondary" onPress={toggle} />
        <PickerWrapper popupRef={pickerPopupRef} onDonePress={toggle}>
          <Text style={{ padding: 40, textAlign: 'center' }}>A wheel</Text>
        </PickerWrapper>
      </View>
    </State>
  );
};

/**
 * Ids count from 0 and names from 1, so id '39' is 'School number 40'.
 */
const schools = Array.from({ length: 40 }, (_, index) => ({ id: String(index), name: `School number ${index + 1}` }));

const Pickers = () => {
  // Holds the id of the school, not its name; Picker gets the options as well and can find the
  // name there.
  const [school, setSchool] = useState('');
  return (
    <>
      <State name="Picker: nothing chosen at first, a long list">
        <Picker title="School" value={school} options={schools} onValueChange={setSchool} />
      </State>
      <State name="PickerOption: plain, selected">
        <PickerOption label="Half day morning" onPress={() => {}} />
        <PickerOption label="Full day" selected onPress={() => {}} />
      </State>
    </>
  );
};

export const modalsGallery: GallerySection = {
  title: 'Modals and picker panels',
  ios: () => (
    <>
      <Dialogs />
      <Panel />
    </>
  ),
  // Panel is left out here, and Pickers is left out above.
  android: () => (
    <>
      <Dialogs />
      <Pickers />
    </>
  ),
};
