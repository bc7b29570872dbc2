/*
 * Builds the gallery topic for the theme: both colour palettes, the text styles and the icon sets.
 * Palettes and text styles are listed from the theme objects themselves, so an entry added there
 * shows up here without a change. Both looks render the same Theme component.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors, colorsV2 } from '../theme/colors';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { typographyStyles } from '../theme/typographyStyles';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Takes a flat map from name to colour string. The name serves as React key and as caption, and
 * swatches follow the object's own key order.
 */
const Palette = ({ palette }: { palette: Record<string, string> }) => (
  <View style={styles.wrap}>
    {Object.entries(palette).map(([name, color]) => (
      <View key={name} style={styles.color}>
        <View style={[styles.swatch, { backgroundColor: color }]} />
        <Text style={styles.caption}>{name}</Text>
      </View>
    ))}
  </View>
);

/**
 * The last icon gets deepBlue as its color prop and red in its style, so the sample shows which of
 * the two MaterialIcon lets win.
 */
const Theme = () => (
  <>
    <State name="colors">
      <Palette palette={colors} />
    </State>
    <State name="colorsV2">
      <Palette palette={colorsV2} />
    </State>
    <State name="typographyStyles">
      {Object.entries(typographyStyles).map(([name, style]) => (
        <Text key={name} style={style}>
          {name}
        </Text>
      ))}
    </State>
    <State name="MaterialIcon in both sets, one with a colour in its style">
      <View style={styles.wrap}>
        <MaterialIcon set={MATERIAL_ICON_SET} name="notifications" color={colors.deepBlue} size={32} />
        <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="timetable" color={colors.deepBlue} size={32} />
        <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="dashed-circle-outline" color={colors.grey1} size={32} />
        <MaterialIcon
          set={MATERIAL_COMMUNITY_ICON_SET}
          name="alert-circle"
          color={colors.deepBlue}
          size={32}
          style={{ color: colors.red }}
        />
      </View>
    </State>
  </>
);

/**
 * A swatch takes 62 plus a margin of 2 on either side, 66 in all, so a row 330 wide holds five
 * before it wraps.
 */
const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap' },
  color: { width: 62, margin: 2 },
  swatch: { height: 24, borderWidth: 0.5, borderColor: colors.mischka },
  caption: { fontSize: 8 },
});

export const themeGallery: GallerySection = { title: 'Theme', ios: () => <Theme />, android: () => <Theme /> };
