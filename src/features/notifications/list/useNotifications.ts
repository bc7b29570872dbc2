import type { ErrorLike } from '@apollo/client';
import { useIsFocused } from '@react-navigation/native';
import { use, useEffect, useRef, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { skipToken } from '#/core/api/queryLayer';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { nextFrame } from '#/core/utils/nextFrame';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import {
  GetNotificationsDocument,
  useGetNotificationsQuery,
  useMarkAllNotificationsViewedMutation,
  useMarkSingleNotificationViewedMutation,
} from '../operations.generated';
import { filterNotifications, type Notification } from './filterNotifications';
import { onNotificationPress } from './onNotificationPress';

const PAGE = 100;

const refetchQueries = ['GetNotifications', 'GetUnreadNotificationCount'] as const;

/** The notifications of one organisation, or of all that the person belongs to. */
export function useNotifications(orgId?: string) {
  const user = use(UserContext);
  const store = useAppStore();
  const interfaceType = useAppSelector((state) => state.user.interfaceType);
  const navigation = useTypedNavigation();
  const isFocused = useIsFocused();
  const [showedReadNotification, toggleShowedReadNotification] = useState(false);
  const [loadingDistance, setLoadingDistance] = useState(1);
  useResetUi({ navigation, setLoadingDistance, toggleShowedReadNotification });

  /** From which the rows tell how long ago something was. */
  const [now, setNow] = useState(() => new Date());
  const query = useGetNotificationsQuery({
    variables: isFocused
      ? { orgId, limit: PAGE * loadingDistance, offset: 0, includeViewed: showedReadNotification }
      : skipToken,
    fetchPolicy: 'network-only',
    onCompleted: () => setNow(new Date()),
  });
  const [markSingle] = useMarkSingleNotificationViewedMutation({ refetchQueries });
  const [markAll] = useMarkAllNotificationsViewedMutation({ refetchQueries });
  /** What was marked here shows as read before the list has been read again. */
  const [marked, setMarked] = useState<ReadonlySet<string>>(new Set());
  const [isMarkingAll, setIsMarkingAll] = useState(false);
  /** No state: a thousand rows need not be drawn again for it. */
  const isBusy = useRef(false);

  // The rows stay while another page, or the read ones, are on their way.
  const data = query.data ?? query.previousData;
  const answer = data?.inAppNotification?.paged;
  const loaded = answer?.results
    ?.filter((one) => one !== null)
    .map((one) => (marked.has(one.id) && !one.viewed ? { ...one, viewed: true } : one));
  // Also the hidden ones: they count as unread, and nobody could open them.
  const listed = loaded?.filter(({ viewed }) => showedReadNotification || !viewed) ?? [];
  const notifications = filterNotifications(loaded, user, { includeViewed: showedReadNotification }) ?? [];

  const isLastPage = !answer?.hasMoreData;
  // All that was loaded may be hidden.
  if (query.isDone && user && notifications.length === 0 && !isLastPage) setLoadingDistance(loadingDistance + 1);
  const isWaiting = !user || (notifications.length === 0 && (query.isLoading || !isLastPage));

  const { refetch } = query;
  const readNotification = (wish: { variables: { notificationId: string } }) =>
    markSingle(wish).then(
      () => setMarked((before) => new Set(before).add(wish.variables.notificationId)),
      // The answer may have got lost.
      () => refetch().catch(() => {}),
    );
  /** Settles when the notification is marked as read, or could not be. */
  const onPress = async (notification: Notification) => {
    if (isBusy.current) return;
    isBusy.current = true;
    // The pressed row pales before anything is sent.
    await nextFrame();
    // The row will leave, and the next one comes under the finger.
    holdPresses();
    await onNotificationPress({ notification, navigation, readNotification, interfaceType }, store);
    isBusy.current = false;
  };

  const onMarkAll = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    const ids = listed.map(({ id }) => id);
    setIsMarkingAll(true);
    let failure: ErrorLike | undefined;
    const { data } = await markAll({
      variables: { notificationIds: ids },
      onError: (error) => {
        failure = error;
      },
    });
    const look = async () => {
      const { client, variables } = query;
      const question = { query: GetNotificationsDocument, variables };
      const { data: now } = await client.query({ ...question, fetchPolicy: 'network-only' });
      const unread = now?.inAppNotification?.paged?.results?.filter((one) => !one?.viewed) ?? [];
      return unread.some((one) => one && ids.includes(one.id)) ? undefined : true;
    };
    const outcome = data ? { type: 'done' as const } : await findOut(failure, look);
    if (outcome.type === 'done') setMarked((before) => new Set([...before, ...ids]));
    else {
      const unknown = t('Your notifications may be marked as read');
      notifyFailure(outcome, { failed: t('Nothing was marked as read'), unknown, page: t('notifications') });
    }
    setIsMarkingAll(false);
    isBusy.current = false;
  };

  return {
    query: { ...query, data: isWaiting ? undefined : data },
    notifications,
    now,
    showedReadNotification,
    isMarkingAll,
    /** Whether there is anything to mark as read. */
    canMarkAll: listed.length > 0,
    onPress,
    onMarkAll,
    onToggle: () => {
      if (!isBusy.current) toggleShowedReadNotification(!showedReadNotification);
    },
    onEndReached: () => {
      if (!query.loading && !isLastPage) setLoadingDistance(loadingDistance + 1);
    },
    onRefresh: async () => {
      await refetch().catch(() => {});
    },
  };
}

type Reset = {
  navigation: Pick<ReturnType<typeof useTypedNavigation>, 'addListener'>;
  setLoadingDistance: (distance: number) => void;
  toggleShowedReadNotification: (isShown: boolean) => void;
};

/** Whoever leaves the list comes back to the first unread notifications. */
function useResetUi({ navigation, setLoadingDistance, toggleShowedReadNotification }: Reset) {
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        setLoadingDistance(1);
        toggleShowedReadNotification(false);
      }),
    [navigation, setLoadingDistance, toggleShowedReadNotification],
  );
}
