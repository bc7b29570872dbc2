/*
 * Shows rows, a long searchable list, a list grouped by letter, and links that lead out of the
 * app. The long list is the one with moving parts: the search text is state, a deferred copy of it
 * filters two thousand made-up rows, and that same copy goes to the list as its `question`. The
 * other examples are drawn from constants made once, when the module loads.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PageSearch } from '../forms/PageSearch';
import { LocationLink } from '../links/LocationLink';
import { PhoneLink } from '../links/PhoneLink';
import { TextLink } from '../links/TextLink';
import { LetterList } from '../lists/LetterList';
import { ListRow } from '../lists/ListRow';
import { LongList } from '../lists/LongList';
import { colors } from '../theme/colors';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
const menuOpts = [{ text: 'Cancel', handler: doNothing }];

interface Shift {
  id: string;
  school: string;
  /**
   * When it is missing, the row draws the school's name alone.
   */
  note?: string;
}

/**
 * Every third row has a long note, starting with the first: ids 1, 4, 7 and so on, 667 of the
 * 2,000. The list therefore has to cope with rows of unequal height.
 */
const shifts = Array.from(
  { length: 2000 },
  (_, index): Shift => ({
    id: String(index + 1),
    school: `School number ${index + 1}`,
    note: index % 3 ? undefined : 'Bring the key of the gym, and ask at the office which door is open before eight',
  }),
);

/**
 * This and `drawShift` stand outside the component so that they remain the same functions from
 * render to render; made inside, they would be new to the list at each typed letter.
 */
const getKey = ({ id }: Shift) => id;
const drawShift = ({ school, note }: Shift) => (
  <ListRow onPress={doNothing} menuOpts={menuOpts}>
    <View style={styles.facts}>
      <Text style={styles.name}>{school}</Text>
      {note && <Text>{note}</Text>}
    </View>
  </ListRow>
);

const Shifts = () => {
  const [search, setSearch] = useState('');
  // The field shows each letter at once, while the rows may follow in a later, less urgent render.
  // Filter and `question` both use this copy, so the list never gets rows for one search and the
  // text of another. 'number 12' keeps 111 rows: 12, 120 to 129, and 1200 to 1299.
  const question = useDeferredValue(search);
  return (
    <>
      <PageSearch value={search} onSearchChange={setSearch} />
      <LongList
        rows={shifts.filter(({ school }) => school.includes(question))}
        keyExtractor={getKey}
        renderItem={drawShift}
        question={question}
        emptyText="No schools found"
        onRefresh={() => new Promise((resolve) => setTimeout(resolve, 1000))}
        header={<Text style={styles.name}>This leaves with the rows</Text>}
      />
    </>
  );
};

const names = ['Adams', 'Baker', 'Clark', 'Diaz', 'Evans', 'Foster', 'Garcia', 'Hall', 'Ito', 'Jones'];
/**
 * 'Adams' gives the section 'A' with 'Adams, Ada' and 'Adams, Ben'. The names start with ten
 * different letters, so no title comes twice, and the row's text can serve as its key.
 */
const sections = names.map((name) => ({ title: name.charAt(0), data: [`${name}, Ada`, `${name}, Ben`] }));

/**
 * The second address line is null on purpose of the example: LocationLink has to leave it out.
 */
const office = { address1: '12 Oak Street', address2: null, city: 'Cedar Valley', state: 'NY', postalCode: '12345' };

const Lists = () => (
  <>
    <State name="ListRow: with a menu, without one, busy">
      {[{ menuOpts }, {}, { menuOpts, isBusy: true }].map((props, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they stay as they are
        <ListRow key={index} onPress={doNothing} {...props}>
          <Text style={styles.facts}>Thursday, June 10</Text>
        </ListRow>
      ))}
    </State>
    <State name="LongList of 2,000 rows, searched and pulled down" height={480}>
      <Shifts />
    </State>
    <State name="LetterList" height={260}>
      <LetterList
        sections={sections}
        keyExtractor={(name) => name}
        renderItem={(name) => <Text style={{ padding: 16 }}>{name}</Text>}
      />
    </State>
    <State name="LocationLink, PhoneLink, TextLink">
      <LocationLink location={{ name: 'Lincoln High School', address: office }} />
      <PhoneLink formattedPhone="(555) 010-0100" />
      <TextLink text="Anything else that leads out of the app" onPress={doNothing} />
    </State>
  </>
);

/**
 * `facts` takes the room that the rest of a ListRow leaves over.
 */
const styles = StyleSheet.create({
  facts: { flex: 1 },
  name: { fontSize: 17, fontWeight: '600', color: colors.black },
});

export const listsGallery: GallerySection = {
  title: 'Lists, rows and links',
  ios: () => <Lists />,
  android: () => <Lists />,
};
