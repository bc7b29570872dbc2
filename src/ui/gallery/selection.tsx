/*
 * Builds the gallery topic for choosing from lists: a long tick list, a list still loading, single
 * rows in their variants, and a wheel in a panel. The ticked ids and the wheel's school live in
 * local state, so choices made in the gallery last while the sample stays mounted. Both looks show
 * Schools, and the iOS one adds Wheel after it.
 */
import { useState } from 'react';
import { Button } from '../Button';
import { FormSelectable } from '../pickers/FormSelectable';
import { SelectScreen } from '../pickers/SelectScreen';
import { tickIds } from '../pickers/tickIds';
import { WheelPanel } from '../pickers/WheelPanel';
import { colors } from '../theme/colors';
import { MATERIAL_COMMUNITY_ICON_SET } from '../theme/MaterialIcon';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
/**
 * Long enough to show how a row copes with a name that does not fit on one line.
 */
const LONG_NAME = 'Cedar Valley Regional Academy for Science, Engineering, Performing Arts and World Languages, North';
/**
 * Ids run from 0 to 799 and equal the position in the array, which Wheel relies on. Index 0 is
 * 'School number 1', index 2 has the long name, and index 799 is 'School number 800'.
 */
const schools = Array.from({ length: 800 }, (_, index) => ({
  id: index,
  name: index === 2 ? LONG_NAME : `School number ${index + 1}`,
}));

const Schools = () => {
  // These are ids, not positions on screen: 1 ticks 'School number 2' and 2 ticks the long name.
  const [selected, setSelected] = useState([1, 2]);
  return (
    <>
      <State name="SelectScreen with 800 items" height={480}>
        <SelectScreen {...tickIds(schools, selected, setSelected)} title="Select Schools" onBackPress={doNothing} />
      </State>
      <State name="SelectScreen whose items load" height={240}>
        <SelectScreen
          {...tickIds([], [], doNothing)}
          title="Select Schools"
          query={{ type: 'loading', data: undefined, refetch: async () => {} }}
        />
      </State>
      <State name="FormSelectable: plain, selected, with an arrow, with an icon, not to be chosen">
        <FormSelectable label="Lincoln High School" onPress={doNothing} />
        <FormSelectable label="Lincoln High School" selected onPress={doNothing} />
        <FormSelectable label="Lincoln High School" showArrow onPress={doNothing} />
        <FormSelectable
          label="Lincoln High School"
          icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'open-in-new' }}
          onPress={doNothing}
        />
        <FormSelectable label="Lincoln High School" subLabel="You are too far away" onPress={doNothing} />
      </State>
    </>
  );
};

const Wheel = () => {
  const [isOpen, setIsOpen] = useState(false);
  // Holds an id but is also used as an index into schools for the button's label, which works
  // because the two are equal. The panel offers the first 20 schools, so the choices are 0 to 19.
  const [school, setSchool] = useState(0);
  return (
    <State name="WheelPanel">
      <Button label={schools[school]?.name} backgroundColor={colors.deepBlue} onPress={() => setIsOpen(true)} />
      <WheelPanel
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        label="School"
        options={schools.slice(0, 20).map(({ id, name }) => ({ value: id, label: name }))}
        value={school}
        onChange={setSchool}
      />
    </State>
  );
};

export const selectionGallery: GallerySection = {
  title: 'Selection screens',
  ios: () => (
    <>
      <Schools />
      <Wheel />
    </>
  ),
  android: () => <Schools />,
};
