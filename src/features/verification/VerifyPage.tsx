/*
 * Frames a list with a title and the controls that choose its rows, in one of two layouts. On iOS
 * the back button, the title and the choices all go into the `top` of `ListPage`. Elsewhere a
 * `PageHeader` stands above the `ListPage`, whose `top` holds the choices alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { isIos } from '#/core/platform';
import { PageHeader } from '#/ui/android/PageHeader';
import { HeaderBackButton } from '#/ui/ios/HeaderBackButton';
import { HeaderRow } from '#/ui/ios/HeaderRow';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ListPage } from '#/ui/page/ListPage';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = {
  title: string;
  /** What decides which rows there are. */
  choices: ReactNode;
  /** The list, with `ListTop` as its header. */
  children: ReactNode;
};

/** What both lists of verification stand in. */
export const VerifyPage = ({ title, choices, children }: Props) =>
  isIos ? (
    <ListPage
      top={
        <>
          <HeaderRow>
            <HeaderBackButton />
          </HeaderRow>
          <PageTitle title={title} style={styles.title} />
          {choices}
        </>
      }
    >
      {children}
    </ListPage>
  ) : (
    <>
      <PageHeader title={title} />
      <ListPage top={choices}>{children}</ListPage>
    </>
  );

/**
 * Only the iOS title takes this, to keep it off the choices below.
 */
const styles = StyleSheet.create({ title: { marginBottom: getResponsiveValue(8) } });
