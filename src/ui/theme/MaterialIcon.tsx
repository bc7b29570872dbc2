import createIconSet from '@expo/vector-icons/createIconSet';
import type AllCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type AllIcons from '@expo/vector-icons/MaterialIcons';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { glyphsOfMaterialCommunityIcons, glyphsOfMaterialIcons } from './glyphs.generated';

export const MATERIAL_ICON_SET = 'IconMaterial';
export const MATERIAL_COMMUNITY_ICON_SET = 'IconMaterialCommunity';

/** A glyph by its set and its name there. */
export type IconDefinition =
  | { set: typeof MATERIAL_ICON_SET; name: keyof typeof AllIcons.glyphMap }
  | {
      set: typeof MATERIAL_COMMUNITY_ICON_SET;
      name: keyof typeof AllCommunityIcons.glyphMap | typeof DASHED_CIRCLE;
    };

type Props = IconDefinition & {
  color?: string;
  size?: number;
  /** A colour given here wins over `color`. */
  style?: StyleProp<TextStyle>;
};

const DASHED_CIRCLE = 'dashed-circle-outline';

const iconSet = (glyphs: Record<string, number>, name: string, file: number) => ({
  Icon: createIconSet(glyphs, name, file),
  glyphs,
});
const sets = {
  [MATERIAL_ICON_SET]: iconSet(
    glyphsOfMaterialIcons,
    'material',
    require('#/assets/icons/MaterialIcons.generated.ttf'),
  ),
  [MATERIAL_COMMUNITY_ICON_SET]: iconSet(
    glyphsOfMaterialCommunityIcons,
    'material-community',
    require('#/assets/icons/MaterialCommunityIcons.generated.ttf'),
  ),
};

// Both fonts are under way before the first icon asks for one, which would else stay empty at first.
for (const { Icon } of Object.values(sets)) Icon.loadFont().catch(() => {});

/** Icons say nothing to the screen reader: the control or the text that they stand in does. */
export function MaterialIcon({ set, name, color, size, style }: Props) {
  if (name === DASHED_CIRCLE) return <DashedCircle color={color} size={size} style={style} />;
  if (!(set in sets)) return null;
  const { Icon, glyphs } = sets[set];
  if (__DEV__ && !(name in glyphs)) throw new Error(`The icon "${name}" isn’t in the font yet: run npm run generate.`);
  return <Icon aria-hidden name={name} color={color} size={size} style={style} />;
}

// The only glyph that the set itself lacks.
const DashedCircle = ({ color, size = 12, style }: Pick<Props, 'color' | 'size' | 'style'>) => {
  const { color: ownColor, ...rest } = StyleSheet.flatten(style) ?? {};
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24" style={rest}>
      <Circle
        cx={12}
        cy={12}
        r={9}
        fill="none"
        stroke={ownColor ?? color ?? 'black'}
        strokeWidth={2}
        strokeDasharray={[4.07, 3]}
      />
    </Svg>
  );
};
