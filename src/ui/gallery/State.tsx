import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '../theme/colors';

type Props = { name: string; height?: number; children: ReactNode };

/** One state of a component, under its name; `height` gives room to what fills a page. */
export const State = ({ name, height, children }: Props) => (
  <View style={styles.state}>
    <Text style={styles.name}>{name}</Text>
    <View style={{ height }}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  state: { marginBottom: 16 },
  name: { padding: 4, fontSize: 11, color: colors.doveGray, backgroundColor: colors.grey8 },
});
