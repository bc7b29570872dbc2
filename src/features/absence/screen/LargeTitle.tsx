import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { LARGEST_TITLE } from '#/ui/ios/PageTitle';
import { titleTexts } from './titleTexts';

export const LargeTitle = ({ style, children }: { style?: StyleProp<TextStyle>; children: ReactNode }) => (
  <Text accessibilityRole="header" maxFontSizeMultiplier={LARGEST_TITLE} style={[titleTexts.large, style]}>
    {children}
  </Text>
);
