import { StyleSheet, View } from 'react-native';
import { Turning } from './Turning';

const DOTS = 12;
const dots = Array.from({ length: DOTS }, (_, index) => ({
  transform: [{ rotate: `${(index * 360) / DOTS}deg` }],
  opacity: (index + 1) / DOTS,
}));

type Props = { size: number; color: string };

/** A circle of fading dots. What it stands in for says to the screen reader that it is busy. */
export const Spinner = ({ size, color }: Props) => (
  <Turning aria-hidden style={{ width: size, height: size }}>
    {dots.map((dot) => (
      <View key={dot.opacity} style={[styles.spoke, dot]}>
        <View style={{ width: size * 0.15, height: size * 0.15, borderRadius: size, backgroundColor: color }} />
      </View>
    ))}
  </Turning>
);

const styles = StyleSheet.create({
  spoke: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, alignItems: 'center' },
});
