/*
 * Draws a scrolling list of single-choice rows in a panel that takes its height from its content.
 * The height begins as an estimate from the number of options and gives way to the real one when
 * the list reports its content size. The picker holds no choice itself: it marks the row whose id
 * equals `selectedId` and hands a pressed option to `onSelect`, so the mark moves when the parent
 * passes another `selectedId`.
 */
import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/**
 * The id is also the list key, so two options must not share one. An option with an empty id can
 * be pressed, but is not marked, even when `selectedId` is empty too.
 */
export type Option = { id: string; title: string; text?: string | null };

export type OptionPickerProps = {
  options?: readonly Option[];
  onSelect: (option: Option) => void;
  selectedId?: string | null;
};

/** A panel as high as its options, and no higher than what holds it. */
export const OptionPicker = ({ options = [], onSelect, selectedId }: OptionPickerProps) => {
  const [measured, setMeasured] = useState(0);
  // A measured 0 counts as not measured yet. Three options then start at three times `USUAL_ROW`,
  // which gives the list room to draw rows and so to report their true height.
  const height = measured || options.length * USUAL_ROW;
  return (
    <View accessibilityRole="radiogroup" style={[styles.panel, { height }]}>
      <FlashList
        data={options}
        extraData={selectedId}
        keyExtractor={({ id }) => id}
        onContentSizeChange={(_, contentHeight) => setMeasured(contentHeight)}
        renderItem={({ item }) => (
          <Row option={item} selected={item.id !== '' && item.id === selectedId} onPress={() => onSelect(item)} />
        )}
      />
    </View>
  );
};

const Row = ({ option, selected, onPress }: { option: Option; selected: boolean; onPress: () => void }) => (
  <Touchable
    accessibilityRole="radio"
    // The blank row takes a choice back.
    accessibilityLabel={option.title === '' ? t('None') : undefined}
    aria-checked={selected}
    onPress={onPress}
    style={styles.row}
  >
    <Text style={[styles.title, selected && styles.selected]}>{option.title}</Text>
    {option.text ? <Text style={[styles.text, selected && styles.selected]}>{option.text}</Text> : null}
  </Touchable>
);

/**
 * Serves as the estimate per row and as the least height of a row, so the two stay in step. It
 * must stand above `styles`, which reads it while the module loads.
 */
const USUAL_ROW = getResponsiveValue(53);

const styles = StyleSheet.create({
  panel: { flexShrink: 1, borderRadius: 10, backgroundColor: colorsV2.white, overflow: 'hidden' },
  row: {
    minHeight: USUAL_ROW,
    padding: getResponsiveValue(16),
    backgroundColor: colorsV2.white,
    borderBottomWidth: 0.5,
    borderBottomColor: colorsV2.gray50,
  },
  title: { fontSize: getResponsiveValue(17), fontWeight: '600', color: colorsV2.black },
  text: { fontSize: getResponsiveValue(13), color: colorsV2.black },
  selected: { color: colorsV2.red100 },
});
