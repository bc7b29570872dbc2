import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { PageTitle } from '#/ui/ios/PageTitle';
import type { PageBodyProps } from '#/ui/page/PageBody';
import { PageFrame } from '#/ui/page/PageFrame';
import type { IconDefinition } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

type Props = PageBodyProps & {
  title: string;
  /** Without it there is nothing to go back to. */
  goBack?: () => void;
  /** Both stand beside the title, in the iOS look. */
  iosIcon?: IconDefinition;
  iosRightHandContent?: ReactNode;
};

/** What every page of the clock stands in. */
export const ClockPage = ({ title, goBack, iosIcon, iosRightHandContent, children, ...body }: Props) => (
  <PageFrame title={title} hasOwnTitle isFirst={!goBack} onBack={goBack} {...body}>
    {isIos && (
      <View style={styles.titleRow}>
        <View style={styles.title}>
          <PageTitle title={title} icon={iosIcon} omitPadding />
        </View>
        {iosRightHandContent}
      </View>
    )}
    {children}
  </PageFrame>
);

const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    margin: SIDE_PADDING_IOS,
  },
  title: { flexShrink: 1 },
});
