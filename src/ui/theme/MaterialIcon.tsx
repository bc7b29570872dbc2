import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

export const MATERIAL_ICON_SET = 'IconMaterial';
export const MATERIAL_COMMUNITY_ICON_SET = 'IconMaterialCommunity';

/** A glyph by its set and its name there. */
export type IconDefinition =
  | { set: typeof MATERIAL_ICON_SET; name: keyof typeof MaterialIcons.glyphMap }
  | {
      set: typeof MATERIAL_COMMUNITY_ICON_SET;
      name: keyof typeof MaterialCommunityIcons.glyphMap | typeof DASHED_CIRCLE;
    };

type Props = IconDefinition & {
  color?: string;
  size?: number;
  /** A colour given here wins over `color`. */
  style?: StyleProp<TextStyle>;
};

const DASHED_CIRCLE = 'dashed-circle-outline';

// Both fonts are under way before the first icon asks for one, which would else stay empty at first.
for (const { loadFont } of [MaterialIcons, MaterialCommunityIcons]) loadFont().catch(() => {});

/** Icons say nothing to the screen reader: the control or the text that they stand in does. */
export const MaterialIcon = ({ set, name, color, size, style }: Props) => {
  if (set === MATERIAL_ICON_SET) {
    return <MaterialIcons aria-hidden name={name} color={color} size={size} style={style} />;
  }
  if (set === MATERIAL_COMMUNITY_ICON_SET) {
    return name === DASHED_CIRCLE ? (
      <DashedCircle color={color} size={size} style={style} />
    ) : (
      <MaterialCommunityIcons aria-hidden name={name} color={color} size={size} style={style} />
    );
  }
  return null;
};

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
