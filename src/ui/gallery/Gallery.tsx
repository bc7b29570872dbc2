/*
 * Shows one section of the kit's examples at a time under a row of tabs. The chosen title is the
 * only state: a press on a tab sets it, the matching section is looked up by it, and `look` then
 * decides whether that section's `ios` or `android` component is drawn. The outer list keeps the
 * tabs in sight while the examples scroll beneath them.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { look } from '#/core/platform';
import { colors } from '../theme/colors';
import { attachmentsGallery } from './attachments';
import { bannersGallery } from './banners';
import { controlsGallery } from './controls';
import { listsGallery } from './lists';
import { modalsGallery } from './modals';
import { pagesGallery } from './pages';
import { redesignGallery } from './redesign';
import { richTextGallery } from './richText';
import { scaffoldingGallery } from './scaffolding';
import { selectionGallery } from './selection';
import { themeGallery } from './theme';
import { timesheetGallery } from './timesheet';
import { widgetsGallery } from './widgets';

/**
 * The order here is the order of the tabs. A title serves as key, as mark of the chosen tab and as
 * the way to find the section, so two sections must not share one.
 */
const sections = [
  themeGallery,
  pagesGallery,
  scaffoldingGallery,
  listsGallery,
  controlsGallery,
  bannersGallery,
  modalsGallery,
  selectionGallery,
  redesignGallery,
  richTextGallery,
  attachmentsGallery,
  timesheetGallery,
  widgetsGallery,
];

/** Every component of the kit in every state, for the people who build with it. */
export function Gallery({ topic }: { topic?: string }) {
  // `topic` counts at the first render only; after that the tabs decide.
  const [title, setTitle] = useState(topic || themeGallery.title);
  // A title that no section has falls back to the theme section, though no tab is then marked as
  // chosen.
  const { [look]: Section } = sections.find((section) => section.title === title) ?? themeGallery;
  return (
    <ScrollView style={styles.page} stickyHeaderIndices={[0]}>
      <ScrollView horizontal style={styles.topics}>
        <View accessibilityRole="tablist" style={styles.row}>
          {sections.map((section) => (
            <Pressable
              key={section.title}
              accessibilityRole="tab"
              aria-selected={section.title === title}
              onPress={() => setTitle(section.title)}
              style={styles.topic}
            >
              <Text style={section.title === title && styles.chosen}>{section.title}</Text>
            </Pressable>
          ))}
        </View>
      </ScrollView>
      <Section key={title} />
    </ScrollView>
  );
}

/**
 * The tabs need a background of their own, because the examples scroll underneath them.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  topics: { backgroundColor: colors.white, borderBottomWidth: 1, borderColor: colors.grey8 },
  row: { flexDirection: 'row', gap: 16, paddingHorizontal: 12 },
  topic: { minHeight: 44, justifyContent: 'center' },
  chosen: { fontWeight: 'bold' },
});
