import { DrawerActions } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { dispatch, navigate } from '#/core/routes/navigationRef';
import {
  BULLETIN_BOARD_ADMIN,
  BULLETIN_BOARD_EMPLOYEE,
  BULLETIN_BOARD_SINGLE_POST_ROUTE,
  BULLETIN_BOARD_SUB,
} from '#/core/routes/routeNames';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import type { UrgentPost as Post } from '#/core/unread/contexts';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

export const ROW_HEIGHT = 60;

const boards = {
  [UserInterfaceType.ADMIN_TYPE]: BULLETIN_BOARD_ADMIN,
  [UserInterfaceType.SUBSTITUTE_TYPE]: BULLETIN_BOARD_SUB,
  [UserInterfaceType.EMPLOYEE_TYPE]: BULLETIN_BOARD_EMPLOYEE,
};

/** Opens posts on the role's bulletin board. */
function useNavigateToPost() {
  // A system administrator has none.
  const board = useAppSelector(({ user: { interfaceType, userAccess } }) =>
    userAccess?.isSysAdmin ? undefined : boards[interfaceType ?? UserInterfaceType.EMPLOYEE_TYPE],
  );
  const navigateToPost = (params: { postId: string }) => {
    if (!board) return;
    // The list lies beneath the post, also when the page has not been open yet.
    navigate(board, { screen: BULLETIN_BOARD_SINGLE_POST_ROUTE, params, initial: false });
    // The strip can be reached while the menu covers the page.
    dispatch(DrawerActions.closeDrawer());
  };
  return { navigateToPost, hasBoard: board !== undefined };
}

/** What an urgent post is about and who wrote it. */
export function UrgentPost({ post: { id, title, org } }: { post: Post }) {
  const { navigateToPost, hasBoard } = useNavigateToPost();
  return (
    <Touchable
      accessibilityRole="button"
      disabled={!hasBoard}
      onPress={() => navigateToPost({ postId: id })}
      style={styles.post}
    >
      <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={[styles.text, styles.title]}>
        {title}
      </Text>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.text}>
        {`From ${org?.name || t('Velmora Staff')}`}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  post: { height: ROW_HEIGHT, justifyContent: 'center', paddingRight: getResponsiveValue(16) },
  text: { fontSize: getResponsiveValue(17), color: colors.white },
  title: { fontWeight: '600' },
});
