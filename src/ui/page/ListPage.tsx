import { createContext, type ReactNode, use } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { colors } from '../theme/colors';
import { useIsTopmost } from './useIsTopmost';

const Top = createContext<ReactNode>(null);

/** Lower than this, most of the window would belong to what stands above the list. */
const SMALL_HEIGHT = 700;

/** Whether the top of a list's page leaves with the scroll. Larger text needs more room, too. */
export function useScrollingTop() {
  const { height, fontScale } = useWindowDimensions();
  return height < SMALL_HEIGHT * Math.max(1, fontScale);
}

type Props = {
  /** The title, the search, a calendar. */
  top: ReactNode;
  /** The list, with `ListTop` as its header. */
  children: ReactNode;
};

/** A page that is a list. On a small phone, what stands above the rows leaves with the scroll. */
export const ListPage = ({ top, children }: Props) => {
  const isScrolling = useScrollingTop();
  const isTopmost = useIsTopmost();
  return (
    <View style={styles.page}>
      {/* Android's pages have a header of the navigator's above them. */}
      {isIos && isTopmost && <SafeAreaView edges={['top']} />}
      {!isScrolling && top}
      <Top value={isScrolling && top}>{children}</Top>
    </View>
  );
};

/** The page's top, where it is part of the list. It can change, say with each typed letter, while the rows stay. */
export const ListTop = () => use(Top);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
