import { useState } from 'react';
import { SelectScreen as AndroidSelectScreen } from '../android/SelectScreen';
import { SelectScreen } from '../ios/SelectScreen';
import { FormSelectable } from '../selection/FormSelectable';
import { MATERIAL_COMMUNITY_ICON_SET } from '../theme/MaterialIcon';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
const LONG_NAME = 'Cedar Valley Regional Academy for Science, Engineering, Performing Arts and World Languages, North';
const schools = Array.from({ length: 800 }, (_, index) => ({
  id: index,
  name: index === 2 ? LONG_NAME : `School number ${index + 1}`,
}));

const Schools = ({ look: Look }: { look: typeof SelectScreen }) => {
  const [selected, setSelected] = useState([1, 2]);
  return (
    <>
      <State name="SelectScreen with 800 items" height={480}>
        <Look
          title="Select Schools"
          items={schools}
          selected={selected}
          isAllSelected={selected.length === schools.length}
          onItemPress={(id) =>
            setSelected(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id])
          }
          onSelectAllPress={() => setSelected(schools.map(({ id }) => id))}
          onDeselectAll={() => setSelected([])}
          onBackPress={doNothing}
        />
      </State>
      <State name="SelectScreen without items" height={200}>
        <Look
          title="Select Districts"
          isAllSelected={false}
          onItemPress={doNothing}
          onSelectAllPress={doNothing}
          onDeselectAll={doNothing}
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

export const selectionGallery: GallerySection = {
  title: 'Selection screens',
  ios: () => <Schools look={SelectScreen} />,
  android: () => <Schools look={AndroidSelectScreen} />,
};
