/*
 * Builds the gallery topic for page furniture: headers, search, section switches, and the loading,
 * failed and empty pages. Samples of controlled components get a small wrapper that holds their
 * value in local state, so they respond to use without a real page behind them. Ios and Android
 * each list their own headers and switches and then end with the same Pages block. The exported
 * section wraps both in functions, so a caller can render one look without creating the other.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { PageHeader } from '../android/PageHeader';
import { TabSelector } from '../android/TabSelector';
import { PageSearch } from '../forms/PageSearch';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { ListPageHeader } from '../ios/ListPageHeader';
import { PageTitle } from '../ios/PageTitle';
import { SectionsToggle } from '../ios/SectionsToggle';
import { SwipeableRightSection } from '../lists/SwipeableRightSection';
import { EmptyList } from '../page/EmptyList';
import { LoadFailed } from '../page/LoadFailed';
import { NoRecords } from '../page/NoRecords';
import { PageLoading } from '../page/PageLoading';
import { ScreenWrapper } from '../page/ScreenWrapper';
import { colors } from '../theme/colors';
import { MATERIAL_COMMUNITY_ICON_SET } from '../theme/MaterialIcon';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Fills the required handlers, so pressing a sample changes nothing in the app.
 */
const doNothing = () => {};

/**
 * Each label doubles as its value: 'Employees' becomes { value: 'Employees', label: 'Employees' }.
 * SectionsToggle and TabSelector share this list.
 */
const roles = ['All', 'Employees', 'Substitutes'].map((label) => ({ value: label, label }));

/**
 * PageSearch takes its text from outside, so without this state typed letters would not come back
 * to the field. Each use of Search keeps its own text.
 */
const Search = () => {
  const [value, setValue] = useState('');
  return <PageSearch value={value} onSearchChange={setValue} />;
};

const Sections = () => {
  // The start value must equal one of the values in roles, or no section begins as selected.
  const [value, setValue] = useState('All');
  return <SectionsToggle options={roles} value={value} onChange={setValue} />;
};

const Swiped = () => {
  // Held at 1, the open end of the swipe, because no gesture drives it here.
  const progress = useSharedValue(1);
  // The row supplies what a list row otherwise would: a height of 72, with the section pushed to
  // the right edge.
  return (
    <View style={{ height: 72, flexDirection: 'row', justifyContent: 'flex-end' }}>
      <SwipeableRightSection
        progress={progress}
        onPressButton={doNothing}
        buttonColor={colors.red}
        buttonLabel="Remove"
        onClose={doNothing}
      />
    </View>
  );
};

/**
 * Shared by both looks, so a sample added here appears in Ios and Android alike.
 */
const Pages = () => (
  <>
    <State name="ScreenWrapper" height={60}>
      <ScreenWrapper>
        <Text>Content</Text>
      </ScreenWrapper>
    </State>
    <State name="PageLoading" height={90}>
      <PageLoading />
    </State>
    <State name="LoadFailed" height={110}>
      <LoadFailed onRetry={doNothing} />
    </State>
    <State name="EmptyList" height={60}>
      <EmptyList title="There are no tasks for you" />
    </State>
    <State name="NoRecords">
      <NoRecords />
    </State>
    <State name="NoRecords with a title and a style">
      <NoRecords title="No upcoming absences" style={{ padding: 8 }} />
    </State>
  </>
);

const Ios = () => (
  <>
    <State name="HeaderBackButton">
      <HeaderBackButton onPress={doNothing} />
    </State>
    <State name="PageTitle">
      <PageTitle title="My Schedule" />
      <PageTitle title="Clock" icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'timetable' }} />
    </State>
    <State name="ListPageHeader">
      <ListPageHeader date="Thursday, June 10" title="Available Assignments" />
    </State>
    <State name="PageSearch">
      <Search />
    </State>
    <State name="SectionsToggle">
      <Sections />
    </State>
    <State name="SwipeableRightSection, fully open">
      <Swiped />
    </State>
    <Pages />
  </>
);

/**
 * The first PageHeader gets no goBack and so shows the menu form; the second gets goBack, options
 * and a long title.
 */
const Android = () => (
  <>
    <State name="PageHeader: menu, back with options and a long title">
      <PageHeader title="Available Assignments" />
      <PageHeader
        title="Cedar Valley Regional Academy"
        goBack={doNothing}
        menuOpts={[{ text: 'Hide', handler: doNothing }]}
      />
    </State>
    <State name="PageSearch">
      <Search />
    </State>
    <State name="TabSelector">
      <TabSelector options={roles} onChange={doNothing} />
    </State>
    <Pages />
  </>
);

export const scaffoldingGallery: GallerySection = {
  title: 'Page scaffolding',
  ios: () => <Ios />,
  android: () => <Android />,
};
