/*
 * Builds the gallery topic for the interactive widgets: calendars, date and list wheels, the date
 * dialog, and controls such as check boxes, swiped rows, menus and alerts. Each group is a
 * component with its own state, so a choice made in one sample shows up in its neighbours within
 * the group but not in other groups. Both looks share Calendars and Controls. Between them iOS
 * shows wheels placed in the page, while Android shows a dialog that is mounted on demand.
 */
import { useState } from 'react';
import { Alert, Text, TextInput, View } from 'react-native';
import { toISODateString } from '#/core/time/dates';
import { Button } from '../Button';
import { AgendaCalendar } from '../calendar/AgendaCalendar';
import { MonthCalendar } from '../calendar/MonthCalendar';
import { CheckBox } from '../forms/CheckBox';
import { SwipeableRightSection } from '../lists/SwipeableRightSection';
import { SwipeRow } from '../lists/SwipeRow';
import { AlertHost } from '../modals/AlertHost';
import { PopupMenu } from '../modals/PopupMenu';
import { KeyboardScrollView } from '../page/KeyboardScrollView';
import { DateTimeDialog, type DialogAnswer } from '../pickers/DateTimeDialog';
import { DateTimeWheel } from '../pickers/DateTimeWheel';
import { ListWheel } from '../pickers/ListWheel';
import { colors } from '../theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { State } from './State';
import type { GallerySection } from './section';

const doNothing = () => {};
/**
 * Read once when the module loads, so the samples keep this day even if the gallery stays open
 * past midnight.
 */
const today = toISODateString(new Date());
/**
 * The first eight characters are the year, the month and both hyphens, so a two-digit day can be
 * appended: adding '03' gives the third of the month in the same format as today.
 */
const thisMonth = today.slice(0, 8);

const Calendars = () => {
  // Shared by the first MonthCalendar and the AgendaCalendar: a day pressed in either one becomes
  // the chosen day in both.
  const [day, setDay] = useState(today);
  // In marks the entry for the chosen day comes last, so when it falls on the 10th or 11th it
  // replaces the sample mark for that day. In the second calendar the remainder by 7 colours the
  // days: 7, 14, 21 and 28 leave 0 and turn red, the others are black.
  return (
    <>
      <State name="MonthCalendar: chosen day, another absence, a closed day, none before the 3rd">
        <MonthCalendar
          minDate={`${thisMonth}03`}
          marks={{
            [`${thisMonth}10`]: { selected: true, selectedColor: colors.grey10 },
            [`${thisMonth}11`]: { selected: true, selectedColor: colors.grey5, disabled: true, label: 'closed' },
            [day]: { selected: true },
          }}
          onDayPress={({ dateString }) => setDay(dateString)}
          pastMonths={6}
          futureMonths={6}
        />
      </State>
      <State name="MonthCalendar: days of one's own, only this month">
        <MonthCalendar
          pastMonths={0}
          futureMonths={0}
          renderDay={({ day: number }) => (
            <Text style={{ color: number % 7 ? colors.black : colors.red }}>{number}</Text>
          )}
        />
      </State>
      <State name="AgendaCalendar: pull it down, or press its handle" height={420}>
        <AgendaCalendar chosen={day} onDayPress={({ dateString }) => setDay(dateString)} />
        <Text style={{ padding: 16 }}>{`The week of ${day}`}</Text>
      </State>
    </>
  );
};

/**
 * The label is also the value, so the role held in Wheels is the very text shown on the wheel.
 */
const roles = ['', 'Administrator', 'Employee', 'Substitute'].map((label) => ({ label, value: label }));

const Wheels = () => {
  // Must match a value in roles for the wheel to have an option to start on.
  const [role, setRole] = useState('Employee');
  // The function form makes the Date on the first render only. Both wheels edit this one value, so
  // a turn of the day wheel also reaches the time wheel, and the other way round.
  const [date, setDate] = useState(() => new Date());
  return (
    <>
      <State name="ListWheel">
        <ListWheel label="Role" options={roles} value={role} onChange={setRole} />
      </State>
      <State name="DateTimeWheel: day, time">
        <DateTimeWheel label="Day" mode="date" value={date} onChange={setDate} />
        <DateTimeWheel label="Time" mode="time" value={date} onChange={setDate} />
      </State>
    </>
  );
};

const Dialogs = () => {
  // Says both which dialog to show and whether one is open: undefined means none is mounted.
  const [mode, setMode] = useState<'date' | 'time'>();
  // Undefined until the first answer, which leaves the text below the buttons blank. An answer of
  // type 'set' carries a date and is shown as local time in US format; for other answers the type
  // itself is shown.
  const [answer, setAnswer] = useState<DialogAnswer>();
  return (
    <State name="DateTimeDialog: day, time">
      <View style={{ padding: 8, gap: 8 }}>
        <Button look="ios" label="Day" backgroundColor={colors.deepBlue} onPress={() => setMode('date')} />
        <Button look="ios" label="Time" backgroundColor={colors.deepBlue} onPress={() => setMode('time')} />
        <Text>{answer?.type === 'set' ? answer.date.toLocaleString('en-US') : answer?.type}</Text>
      </View>
      {mode && (
        <DateTimeDialog
          mode={mode}
          value={new Date()}
          minimumDate={new Date()}
          onAnswer={(next) => {
            // Runs for whatever answer arrives, so the dialog is unmounted after a cancel as well
            // as after a choice. Without it the dialog would stay mounted, and pressing the same
            // button again would change nothing.
            setMode(undefined);
            setAnswer(next);
          }}
        />
      )}
    </State>
  );
};

const Controls = () => {
  // Drives the first check box; the disabled one is fixed at false.
  const [checked, setChecked] = useState(true);
  // SwipeRow hands its own progress and close function to the actions, so here the section follows
  // the finger, unlike a section given a fixed progress. The alert's buttons have no handlers, so
  // answering it has no further effect.
  return (
    <>
      <State name="CheckBox: live, disabled">
        <CheckBox label="Include current period" value={checked} onChange={setChecked} />
        <CheckBox label="Include current period" value={false} onChange={setChecked} disabled />
      </State>
      <State name="SwipeRow: swipe to the left">
        <SwipeRow
          renderActions={(progress, close) => (
            <SwipeableRightSection
              progress={progress}
              onPressButton={doNothing}
              onClose={close}
              buttonColor={colors.red}
              buttonLabel="Cancel"
            />
          )}
        >
          <Text style={{ padding: 20, backgroundColor: colors.grey8 }}>Thursday, June 10</Text>
        </SwipeRow>
      </State>
      <State name="PopupMenu">
        <PopupMenu
          options={[
            { text: 'Reassign', handler: doNothing },
            { text: 'Remove', handler: doNothing },
          ]}
          style={{ alignSelf: 'flex-end' }}
        >
          <MaterialIcon set={MATERIAL_ICON_SET} name="more-vert" color={colors.black} size={28} />
        </PopupMenu>
      </State>
      <State name="KeyboardScrollView" height={120}>
        <KeyboardScrollView>
          <TextInput placeholder="Stays above the keyboard" style={{ marginTop: 80, padding: 8, borderWidth: 1 }} />
        </KeyboardScrollView>
      </State>
      <State name="Alert">
        <Button
          look="ios"
          label="Show"
          backgroundColor={colors.deepBlue}
          onPress={() =>
            Alert.alert('Delete Vacancy', 'Are you sure?', [{ text: 'No' }, { text: 'Yes', style: 'destructive' }])
          }
        />
        <AlertHost />
      </State>
    </>
  );
};

/**
 * The looks differ in the middle group alone: Wheels for iOS, Dialogs for Android.
 */
export const widgetsGallery: GallerySection = {
  title: 'Calendars, wheels and dialogs',
  ios: () => (
    <>
      <Calendars />
      <Wheels />
      <Controls />
    </>
  ),
  android: () => (
    <>
      <Calendars />
      <Dialogs />
      <Controls />
    </>
  ),
};
