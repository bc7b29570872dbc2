/*
 * Works out which tabs the role may use, draws them beside "More" and stores their routes for
 * later. Permissions filter the tabs and pages separately, and a tab with a page is kept only if
 * both pass. The page in front decides which tab is lit, but a press overrides that at once
 * through an optimistic value.
 */
import { useEffect, useOptimistic } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useCanDo, useUserInterfaceType } from '#/core/access/useCanDo';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { colors } from '#/ui/theme/colors';
import { TAB_BAR_HEIGHT } from '#/ui/theme/sizes';
import { permittedPages, permittedRows } from '../roleTables';
import { type LastTabs, LastTabsAction } from './lastTabs';
import { More } from './More';
import { Tab } from './Tab';
import { useIosRoleNavigation } from './useIosRoleNavigation';
import { useIsAnswered } from './useLastTabs';

interface Props {
  /** The page in front: the first one, unless another is named. */
  focusedPage?: string;
  isMoreOpen: boolean;
}

export function TabBar({ focusedPage, isMoreOpen }: Props) {
  const navigation = useIosRoleNavigation();
  const canDo = useCanDo();
  const pages = permittedPages(navigation.pages, canDo);
  // A tab and its page may ask for different permissions.
  const tabs = permittedRows(navigation.tabs, canDo).filter(
    ({ type, value }) => type === 'actionOnly' || pages.some(({ name }) => name === value.route),
  );
  // Until the answer is there, undefined is passed, so an unfinished list doesn't replace the
  // remembered one.
  useRememberTabs(useIsAnswered() ? tabs.map(({ value }) => value.route) : undefined);
  // With no permitted pages this is undefined, and no tab counts as focused.
  const focused = focusedPage ?? pages[0]?.name;
  // A pressed tab lights up at once; its page takes longer to draw.
  const [lit, lightUp] = useOptimistic(isMoreOpen ? undefined : focused);
  // The tabs get as many shares of the width as there are tabs, and "More" gets one. With four
  // tabs that is 4 to 1, so each button has a fifth. "More" goes dark as soon as a tab lights up,
  // even if the menu is still open.
  return (
    <SafeAreaView edges={['bottom']} style={styles.bar}>
      <View style={styles.row}>
        <View accessibilityRole="tablist" style={[styles.tabs, { flex: tabs.length }]}>
          {tabs.map((tab) => {
            const { route } = tab.value;
            return (
              <Tab
                key={route}
                tab={tab}
                page={pages.find(({ name }) => name === route)}
                isFocused={route === focused}
                isLit={route === lit}
                lightUp={() => lightUp(route)}
              />
            );
          })}
        </View>
        <More isOpen={isMoreOpen && !lit} />
      </View>
    </SafeAreaView>
  );
}

/**
 * Without routes nothing is stored, but the hooks still run, as React requires.
 */
function useRememberTabs(routes?: string[]) {
  const dispatch = useAppDispatch();
  const role = useUserInterfaceType();
  // The routes are a new array on each render, so they are compared as text: ['a', 'b'] becomes
  // 'a,b'. A different order counts as a change.
  const isKnown = useAppSelector(
    ({ lastTabs }) => lastTabs.role === role && String(lastTabs.routes) === String(routes),
  );
  const tabs: LastTabs | undefined = routes && { role, routes };
  // `tabs` is a new object on each render, so the effect runs often. isKnown is what stops it from
  // dispatching again once the store has the same list.
  useEffect(() => {
    if (tabs && !isKnown) dispatch(LastTabsAction.rememberTabs(tabs));
  }, [tabs, isKnown, dispatch]);
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.deepBlue },
  row: { flexDirection: 'row', height: TAB_BAR_HEIGHT },
  tabs: { flexDirection: 'row' },
});
