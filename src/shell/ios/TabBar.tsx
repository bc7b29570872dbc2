import { useOptimistic } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '#/ui/theme/colors';
import { TAB_BAR_HEIGHT } from '#/ui/theme/sizes';
import { More } from './More';
import { Tab } from './Tab';
import { useIosRoleNavigation } from './useIosRoleNavigation';

interface Props {
  /** The page in front: the first one, unless another is named. */
  focusedPage?: string;
  isMoreOpen: boolean;
}

export function TabBar({ focusedPage, isMoreOpen }: Props) {
  const { pages, tabs } = useIosRoleNavigation();
  const focused = focusedPage ?? pages[0]?.name;
  // A pressed tab lights up at once; its page takes longer to draw.
  const [lit, lightUp] = useOptimistic(isMoreOpen ? undefined : focused);
  return (
    <SafeAreaView edges={['bottom']} style={styles.bar}>
      <View accessibilityRole="tablist" style={styles.row}>
        {tabs.map((tab) => {
          const { route } = tab.value;
          return (
            <Tab
              key={route}
              tab={tab}
              isFocused={route === focused}
              isLit={route === lit}
              lightUp={() => lightUp(route)}
            />
          );
        })}
        <More isOpen={isMoreOpen && !lit} />
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.deepBlue },
  row: { flexDirection: 'row', height: TAB_BAR_HEIGHT },
});
