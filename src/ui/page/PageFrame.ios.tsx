/*
 * Sets a page in `ScreenWrapper`, with a header row over `PageBody`. The title goes in as the
 * body's first child, so it scrolls with the content where the body scrolls. A first page has a
 * header row only for `headerRight`, and then an empty `View` holds the back button's place.
 */
import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { HeaderRow } from '../ios/HeaderRow';
import { PageTitle } from '../ios/PageTitle';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { PageBody } from './PageBody';
import type { PageFrameProps } from './pageFrameProps';
import { ScreenWrapper } from './ScreenWrapper';

/** What every page stands in. */
export const PageFrame = ({
  title,
  hasOwnTitle = false,
  onBack,
  isFirst = false,
  headerRight,
  hidesBell: _,
  children,
  ...body
}: PageFrameProps) => (
  <ScreenWrapper>
    {(!isFirst || headerRight) && (
      <HeaderRow>
        {isFirst ? <View /> : <HeaderBackButton onPress={onBack} />}
        {headerRight}
      </HeaderRow>
    )}
    <PageBody {...body}>
      {!hasOwnTitle && <PageTitle title={title} style={styles.title} />}
      {children}
    </PageBody>
  </ScreenWrapper>
);

const styles = StyleSheet.create({ title: { marginBottom: SIDE_PADDING_IOS } });
