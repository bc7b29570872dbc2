/*
 * Shows the redesigned typography, buttons, chips, avatars, form rows and bottom sheets. Lists of
 * variants are mapped to examples, so a variant is added by adding its name to a list. Two pieces
 * of state are kept apart: `Redesign` holds the value its switches share, while `Sheets` holds
 * which sheet is open and what was picked, so opening a sheet does not draw all the other examples
 * again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { AbsenceAvatarChip } from '../redesign/AbsenceAvatarChip';
import { AbsenceAvatarCircle } from '../redesign/AbsenceAvatarCircle';
import { AbsenceChip } from '../redesign/AbsenceChip';
import { AbsenceFormOption } from '../redesign/AbsenceFormOption';
import { AbsenceFormSwitch } from '../redesign/AbsenceFormSwitch';
import { AbsenceTextCircle } from '../redesign/AbsenceTextCircle';
import { AbsenceTimePicker } from '../redesign/AbsenceTimePicker';
import { AbsenceTypography } from '../redesign/AbsenceTypography';
import { HeaderValue } from '../redesign/HeaderValue';
import { OptionPickerModal } from '../redesign/OptionPickerModal';
import { TimeInputModal } from '../redesign/TimeInputModal';
import { UniversalBottomModal } from '../redesign/UniversalBottomModal';
import { UniversalButton } from '../redesign/UniversalButton';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
/**
 * `as const` keeps the names as literals, so the compiler can check each one against the variants
 * UniversalButton accepts. Each name is also the key and the title of its buttons.
 */
const variants = ['primary', 'secondary', 'confirm', 'danger', 'dangerSecondary', 'borderlessDanger'] as const;

/**
 * Pairs of variant and text. The variant is the React key, so each may appear once.
 */
const chips = [
  ['error', 'Unfilled'],
  ['warning', 'Partial'],
  ['success', 'Filled'],
  ['disabled', 'No sub needed'],
] as const;

/**
 * The chips take the first one, four and six of these, so the list must keep at least six people
 * for the last example to show what its heading says.
 */
const people = ['Ada Lovelace', 'Alan Turing', 'Grace Hopper', 'Edsger Dijkstra', 'Barbara Liskov', 'Tony Hoare'].map(
  (name) => {
    // 'Ada Lovelace' becomes 'Ada' and 'Lovelace'. The defaults cover a name without a space,
    // whose second part would be undefined; a third word would be dropped.
    const [firstName = '', lastName = ''] = name.split(' ');
    return { id: name, firstName, lastName };
  },
);
/**
 * Used as it is for the picture, and spread with `avatarUrl: undefined` for the initials, so both
 * circles show the same person. The fill is a named colour, because a bare `#` in a data URL would
 * cut off the rest.
 */
const ada = {
  id: 'picture',
  firstName: 'Ada',
  lastName: 'Lovelace',
  avatarUrl:
    'data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="slateblue"/><circle cx="4" cy="3" r="1.6" fill="white"/><circle cx="4" cy="8" r="3" fill="white"/></svg>',
};

/**
 * Every second option has a second line: index 1 gives id '1', 'Reason 2' and '3 days left', while
 * index 0 has no such text. Ids depend on the position alone, so the short and the long list agree
 * on the ids they share.
 */
const reasons = (length: number) =>
  Array.from({ length }, (_, index) => ({
    id: String(index),
    title: `Reason ${index + 1}`,
    text: index % 2 ? '3 days left' : '',
  }));

/**
 * The sheets are opened in different ways. AbsenceTimePicker is mounted only while it is open, and
 * so starts afresh from `time` on each opening. The others stay mounted and are told by a prop: a
 * flag for UniversalBottomModal and OptionPickerModal, and for TimeInputModal the presence of a
 * header.
 */
const Sheets = () => {
  // One value for all the sheets, so two can't be open together; undefined means none. 'few' and
  // 'many' open the same OptionPickerModal and differ only in the number of options, 4 or 2,000.
  const [open, setOpen] = useState<'sheet' | 'time' | 'typed' | 'few' | 'many'>();
  // 780 minutes are 13 hours, so the first time is 1:00 PM. Both time sheets write here: the
  // picker sets the whole object, while the typed one reports a bare number that has to be wrapped
  // first. The button's title shows the result in minutes.
  const [time, setTime] = useState({ minutesFromMidnight: 780 });
  // An option's id, so '1' marks 'Reason 2' in either list. An id picked from the long list, such
  // as '1500', has no match among the four options of the short one, which then has nothing to
  // mark.
  const [reason, setReason] = useState('1');
  // Every sheet must report its closing through this. If one did not, `open` would keep its name,
  // and pressing the same button again would change nothing and so open nothing.
  const close = () => setOpen(undefined);
  return (
    <State name="UniversalBottomModal, AbsenceTimePicker, TimeInputModal, OptionPickerModal">
      <View style={{ gap: 8, padding: 8 }}>
        <UniversalButton title="Sheet" variant="secondary" onPress={() => setOpen('sheet')} />
        <UniversalButton
          title={`Time ${time.minutesFromMidnight}`}
          variant="secondary"
          onPress={() => setOpen('time')}
        />
        <UniversalButton title="Typed time" variant="secondary" onPress={() => setOpen('typed')} />
        <UniversalButton title="Few options" variant="secondary" onPress={() => setOpen('few')} />
        <UniversalButton title="2,000 options" variant="secondary" onPress={() => setOpen('many')} />
      </View>
      <UniversalBottomModal
        isVisible={open === 'sheet'}
        closeModal={close}
        headerLeft={HeaderValue.exit()}
        headerMiddle={HeaderValue.title('Cancel assignment')}
        headerRight={HeaderValue.done({ onDone: doNothing, disabled: true })}
      >
        {(closeModal) => (
          <View style={{ flex: 1, justifyContent: 'space-evenly' }}>
            <Text>Drag the header to make me taller.</Text>
            <UniversalButton title="Keep it" variant="confirm" onPress={() => closeModal()} />
          </View>
        )}
      </UniversalBottomModal>
      {open === 'time' && <AbsenceTimePicker title="Start time" value={time} setValue={setTime} onClose={close} />}
      <TimeInputModal
        header={open === 'typed' ? 'Start time' : undefined}
        isDuration={false}
        placeholderTime={{ hours: '8', minutes: '05', tod: 'AM' }}
        setTime={(minutesFromMidnight) => setTime({ minutesFromMidnight })}
        onClose={close}
      />
      <OptionPickerModal
        label="Reason"
        modalVisible={open === 'few' || open === 'many'}
        afterModalHide={close}
        options={reasons(open === 'many' ? 2000 : 4)}
        selectedId={reason}
        onSelect={({ id }) => setReason(id)}
      />
    </State>
  );
};

/**
 * Each name is also the text that is drawn in that variant, once plain and once with an error.
 */
const textVariants = ['subheader', 'bold', 'mainText', 'subText'] as const;

const Redesign = () => {
  // Three switches share this, and 'For the morning' shows its opposite. While this is true that
  // one is off; turning it on reports true, sets this to false, and so makes its own value
  // `!false`, which is on. Both negations are needed: without the second, the switch would spring
  // back.
  const [on, setOn] = useState(true);
  return (
    <>
      <State name="AbsenceTypography: four variants, and with an error">
        {textVariants.map((variant) => (
          <View key={variant} style={{ flexDirection: 'row', gap: 16 }}>
            <AbsenceTypography variant={variant}>{variant}</AbsenceTypography>
            <AbsenceTypography variant={variant} error>
              {variant}
            </AbsenceTypography>
          </View>
        ))}
      </State>
      <State name="UniversalButton: six variants, plain and disabled">
        <View style={{ gap: 8, padding: 8 }}>
          {variants.map((variant) => (
            <View key={variant} style={{ flexDirection: 'row', gap: 8 }}>
              <UniversalButton title={variant} variant={variant} onPress={doNothing} style={{ flex: 1 }} />
              <UniversalButton title={variant} variant={variant} onPress={doNothing} style={{ flex: 1 }} disabled />
            </View>
          ))}
        </View>
      </State>
      <State name="AbsenceChip">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 }}>
          {chips.map(([variant, text]) => (
            <AbsenceChip key={variant} variant={variant}>
              {text}
            </AbsenceChip>
          ))}
        </View>
      </State>
      <State name="AbsenceAvatarCircle, AbsenceTextCircle: picture, initials, blank">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8 }}>
          {(['large', 'small'] as const).map((size) => (
            <View key={size} style={{ flexDirection: 'row', gap: 8 }}>
              <AbsenceAvatarCircle sub={ada} size={size} />
              <AbsenceAvatarCircle sub={{ ...ada, avatarUrl: undefined }} size={size} />
              <AbsenceTextCircle text="" size={size} />
            </View>
          ))}
        </View>
      </State>
      <State name="AbsenceAvatarChip: one person, four, six">
        <View style={{ alignItems: 'flex-start', gap: 8, padding: 8 }}>
          {[1, 4, 6].map((count) => (
            <AbsenceAvatarChip key={count} subs={people.slice(0, count)} />
          ))}
        </View>
      </State>
      <State name="AbsenceFormOption: plain, disabled, sub-item, too long, wrong, wrong with a message">
        <AbsenceFormOption label="Reason" value="Sick" onPress={doNothing} />
        <AbsenceFormOption label="Reason" value="Sick" onPress={doNothing} disabled />
        <AbsenceFormOption label="Start time" value="8:00 AM" onPress={doNothing} subItem />
        <AbsenceFormOption
          label="Reason for the absence"
          value="Professional development and training"
          onPress={doNothing}
        />
        <AbsenceFormOption label="Reason" value="Sick" onPress={doNothing} error={{ type: 'anonymous' }} />
        <AbsenceFormOption
          label="Reason"
          onPress={doNothing}
          error={{ type: 'message', message: 'Choose a reason first' }}
        />
      </State>
      <State name="AbsenceFormSwitch: header, sub-item, disabled, too long with an error">
        <AbsenceFormSwitch label="Needs a substitute" value={on} onChange={setOn} header />
        <AbsenceFormSwitch label="For the morning" value={!on} onChange={(value) => setOn(!value)} subItem />
        <AbsenceFormSwitch label="Needs a substitute" value onChange={doNothing} disabled />
        <AbsenceFormSwitch
          label="Needs a substitute who speaks Spanish"
          value={on}
          onChange={setOn}
          errorMsg="This school needs one"
        />
      </State>
      <Sheets />
    </>
  );
};

export const redesignGallery: GallerySection = {
  title: 'Redesigned controls',
  // The examples are the same for both looks, sheets included.
  ios: () => <Redesign />,
  android: () => <Redesign />,
};
