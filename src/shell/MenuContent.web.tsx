import { useDrawerStatus } from '@react-navigation/drawer';
import type { PropsWithChildren } from 'react';
import { View, type ViewStyle } from 'react-native';

/** In a browser a closed menu lies beside the page, where the Tab key would still find its rows. */
export const MenuContent = ({ children }: PropsWithChildren) => (
  <View style={useDrawerStatus() === 'open' ? content : closed}>{children}</View>
);

const content: ViewStyle = { flex: 1 };
// It is seen until it has slid away.
const closed = { ...content, visibility: 'hidden', transition: 'visibility 0.3s' } as ViewStyle;
