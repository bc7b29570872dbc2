/*
 * Lays out buttons, form rows, switches, text fields and avatars in their different states. Most
 * examples have fixed props and ignore presses; the few that must react share the state held in
 * `Controls`. There is no form library behind them, so this component itself plays the form's part
 * and passes value, change handler and focus to the profile field.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Avatar } from '../Avatar';
import { Button } from '../Button';
import { AllocationRows } from '../forms/AllocationRows';
import { FormOption } from '../forms/FormOption';
import { FormSubmit } from '../forms/FormSubmit';
import { FormSwitch } from '../forms/FormSwitch';
import { Option } from '../forms/Option';
import { renderEditProfileField } from '../forms/renderEditProfileField';
import { TextArea } from '../forms/TextArea';
import { colors } from '../theme/colors';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Keeps a row pressable where its look is all that matters; the value shown beside it stays as
 * written in the props.
 */
const doNothing = () => {};
/**
 * A picture that needs no network. Its colour is written as `rgb()` because a bare `#` would begin
 * the fragment of the URL and cut the picture off there. The lower circle has its centre on the
 * bottom edge, at 8 of 8, so only its upper half shows, as shoulders.
 */
const face =
  'data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="rgb(100,113,223)"/><circle cx="4" cy="3" r="1.6" fill="white"/><circle cx="4" cy="8" r="3" fill="white"/></svg>';

const Controls = () => {
  // Shared by the first FormSwitch and the Option, so turning either one turns both. The two
  // disabled switches have a fixed value and no handler, and stay as they are.
  const [on, setOn] = useState(true);
  // Belongs to the editable TextArea alone; the read-only one has its own fixed text.
  const [text, setText] = useState('');
  // The field is controlled: what is typed goes through `input.onChange` to here and comes back as
  // `input.value`. Without that round trip the typed letters would not stay.
  const [name, setName] = useState('Ada');
  // Does what a form does for `meta.active`. Focus sets it, blur clears it, and the new render
  // hands it back to the field, which is how the colour can follow the focus.
  const [active, setActive] = useState(false);
  return (
    <>
      <State name="Button: plain, disabled, loading">
        <View style={{ gap: 8, padding: 8 }}>
          <Button label="Accept" onPress={doNothing} backgroundColor={colors.deepBlue} width="100%" />
          <Button label="Accept" onPress={doNothing} backgroundColor={colors.grey7} width="100%" disabled />
          <Button label="Accept" onPress={doNothing} backgroundColor={colors.deepBlue} width="100%" loading />
          <Button label="Remove" onPress={doNothing} backgroundColor={colors.red} />
        </View>
      </State>
      <State name="FormSubmit: plain, disabled, loading">
        <FormSubmit label="Save" onPress={doNothing} />
        <FormSubmit label="Save" onPress={doNothing} disabled />
        <FormSubmit label="Save" onPress={doNothing} loading />
      </State>
      <State name="FormOption: chosen, empty, disabled, too long">
        <FormOption label="School" value="Lincoln High School" onPress={doNothing} />
        <FormOption label="School" onPress={doNothing} />
        <FormOption label="School" value="Lincoln High School" onPress={doNothing} disabled />
        <FormOption label="Replacement criteria" value="Lincoln High School and two others" onPress={doNothing} />
      </State>
      <State name="AllocationRows: chosen, blank">
        <AllocationRows
          rows={[
            { name: 'Sick leave (Paid leave)', amount: '0.50 d', typed: '0.50', units: 'd' },
            { amount: '', typed: '', units: 'd' },
          ]}
          placeholder="Select reason..."
          total="0.5 days"
          onChoose={doNothing}
          onAmountChange={doNothing}
          onDelete={doNothing}
          onAdd={doNothing}
          onRemoveAll={doNothing}
        />
      </State>
      <State name="FormSwitch: live, disabled on, disabled off; Option">
        <FormSwitch visible label="Needs a substitute" value={on} onChange={setOn} />
        <FormSwitch visible label="Needs a substitute" value disabled />
        <FormSwitch visible label="Needs a substitute" value={false} disabled />
        <Option title="Dismissed" value={on} onValueChange={setOn} />
      </State>
      <State name="TextArea: empty, read only">
        <TextArea label="Notes" placeholder="Add a note" value={text} onChange={setText} />
        <TextArea label="Notes" value="Bring the key." editable={false} />
      </State>
      <State name="renderEditProfileField: black while it has the focus">
        {renderEditProfileField({
          placeholder: 'First name',
          style: { fontSize: 17, color: colors.grey1, padding: 8 },
          input: {
            value: name,
            onChange: setName,
            onFocus: () => setActive(true),
            // Must stay paired with the focus handler, or the field would keep its active look
            // after the user has left it.
            onBlur: () => setActive(false),
          },
          meta: { active },
        })}
      </State>
      <State name="Avatar, big and small: picture, round, empty, loading">
        {(['big', 'small'] as const).map((size) => (
          <View key={size} style={{ flexDirection: 'row', gap: 4, padding: 4 }}>
            <Avatar size={size} source={face} />
            <Avatar size={size} source={face} round />
            <Avatar size={size} />
            <Avatar size={size} source={face} loading />
          </View>
        ))}
      </State>
    </>
  );
};

/**
 * This title is the tab's text as well as the value by which the section is found.
 */
export const controlsGallery: GallerySection = {
  title: 'Buttons, form rows and avatars',
  // Both looks get the same examples; any difference between them comes from the components
  // themselves.
  ios: () => <Controls />,
  android: () => <Controls />,
};
