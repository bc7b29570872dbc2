/*
 * Loads the post named by the route, tells the server that it was opened and saves its
 * acknowledgement. Both messages use one mutation: opening sends the id alone, acknowledging adds
 * the flag. After either succeeds, the list of the board is fetched anew. The two states hold post
 * ids instead of booleans, so they don't apply to another post that takes over the page.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { skipToken } from '#/core/api/queryLayer';
import { refetch } from '#/core/api/refetch';
import { BULLETIN_BOARD_SINGLE_POST_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { notifyGqlError } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import type { Query } from '#/ui/page/QueryContent';
import {
  GetPostByIdDocument,
  GetPostsForUserDocument,
  useGetPostByIdQuery,
  useSavePostAcknowledgementMutation,
} from '../operations.generated';
import { isAcknowledged, useOrgUserRole } from './useGetPosts';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [BULLETIN_BOARD_SINGLE_POST_ROUTE]: { postId: string };
  }
}

/**
 * The literal true means that an acknowledgement can't be taken back through this hook.
 */
interface Acknowledgement {
  variables: { postId: string; isAcknowledged: true };
}

/** The post of the page that asks. That it was opened is told to the server. */
export function useGetPost() {
  const { postId } = useRouteParams(BULLETIN_BOARD_SINGLE_POST_ROUTE);
  const client = useApolloClient();
  const orgUserRole = useOrgUserRole();
  const query = useGetPostByIdQuery({
    variables: postId ? { postId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  // A save resolves only after the refetched queries are in, so the button stays busy until then.
  const [save] = useSavePostAcknowledgementMutation({
    refetchQueries: ['GetPostById', 'GetUrgentPosts'],
    awaitRefetchQueries: true,
  });
  const [busyWith, setBusyWith] = useState<string>();
  /** It shows at once, also when the post can't be read again. */
  const [acknowledged, setAcknowledged] = useState<string>();

  /** The board lies closed beneath the post, and must be up to date when it opens again. */
  const loadBoard = () =>
    client
      .query({ query: GetPostsForUserDocument, variables: { orgUserRole }, fetchPolicy: 'network-only' })
      .catch(() => {});

  // An effect event reads the current save and role without being a dependency, so the effect
  // below runs again only for another id.
  const tellOpened = useEffectEvent(async () => {
    const { data } = await save({ variables: { postId }, onError: notifyGqlError });
    if (data) await loadBoard();
  });
  useEffect(() => {
    if (postId) void tellOpened();
  }, [postId]);

  const saveAcknowledgement = async ({ variables }: Acknowledgement) => {
    if (busyWith === variables.postId) return;
    setBusyWith(variables.postId);
    let failure: ErrorLike | undefined;
    const { data } = await save({
      variables,
      // With onError given, a failed save resolves without data instead of rejecting; the error is
      // kept for findOut.
      onError: (error) => {
        failure = error;
      },
    });
    // Asks the server past the cache whether the acknowledgement arrived. Anything but a clear yes
    // becomes undefined.
    const look = async () => {
      const question = { query: GetPostByIdDocument, variables: { postId: variables.postId } };
      const { data: now } = await client.query({ ...question, fetchPolicy: 'network-only' });
      return (now?.post?.byId && isAcknowledged(now.post.byId)) || undefined;
    };
    const outcome = data ? { type: 'done' as const } : await findOut(failure, look);
    if (outcome.type === 'done') {
      setAcknowledged(variables.postId);
      // With data the mutation has already refetched the urgent posts; without it that is done
      // here.
      if (!data) void refetch(client, ['GetUrgentPosts']);
      void loadBoard();
    } else {
      const [failed, unknown] = [t('The post was not acknowledged'), t('The post may be acknowledged')];
      notifyFailure(outcome, { failed, unknown, page: t('bulletinBoard') });
    }
    setBusyWith(undefined);
  };

  // Turns null into undefined, which canAcknowledge tests for.
  const post = query.data?.post?.byId ?? undefined;
  return {
    postId,
    // A broken link names no post.
    query: (postId ? query : { ...query, data: {} }) satisfies Query as Query,
    loading: query.isLoading,
    post,
    /** Nobody confirms what they haven't seen. */
    canAcknowledge: post !== undefined && !isAcknowledged(post) && acknowledged !== postId,
    isAcknowledging: busyWith === postId,
    saveAcknowledgement,
  };
}
