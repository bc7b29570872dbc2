import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { PageTitle } from '../ios/PageTitle';
import { getResponsiveValue } from '../theme/getResponsiveValue';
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
      <View style={styles.header}>
        {isFirst ? <View /> : <HeaderBackButton onPress={onBack} />}
        {headerRight}
      </View>
    )}
    <PageBody {...body}>
      {!hasOwnTitle && <PageTitle title={title} style={styles.title} />}
      {children}
    </PageBody>
  </ScreenWrapper>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
  title: { marginBottom: SIDE_PADDING_IOS },
});
