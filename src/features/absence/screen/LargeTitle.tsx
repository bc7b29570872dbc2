import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { LARGEST_TITLE } from '#/ui/theme/sizes';
import { titleTexts } from './titleTexts';

/** The title stays while the page scrolls, so it leaves the page its room. */
export const MOST_TITLE_LINES = 4;

export const LargeTitle = ({ style, children }: { style?: StyleProp<TextStyle>; children: ReactNode }) => (
  <Text
    accessibilityRole="header"
    maxFontSizeMultiplier={LARGEST_TITLE}
    numberOfLines={MOST_TITLE_LINES}
    style={[titleTexts.large, style]}
  >
    {children}
  </Text>
);
