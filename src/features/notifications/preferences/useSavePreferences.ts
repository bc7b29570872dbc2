/*
 * Saves preferences one at a time, across all places that use the hook. A wish waits for the one
 * before it, then reads the user and row version from Apollo's cache, works out its changes from
 * them and sends these with an optimistic answer. What is to be changed is therefore passed as a
 * function and not as finished values.
 */
import { useApolloClient } from '@apollo/client/react';
import { t } from '#/core/text';
import { GetUserByIdDocument, type UserRecord, useChangeUser, useUpdateUserMutation } from '#/features/profile';

type Preferences = NonNullable<UserRecord['preferences']>;

interface Save {
  userId: string;
  /** What is to be different from the preferences as they are when its turn comes. */
  change: (now: Preferences) => Partial<Preferences>;
  /**
   * Tells from preferences whether the wish is in them, so it should test only what this save was
   * to change.
   */
  isKept: (now: Preferences) => boolean;
}

/**
 * Used when nothing is stored yet, so that a change gets an object to read and the optimistic
 * answer has all its fields.
 */
const none: Preferences = {
  __typename: 'UserPreferences',
  mobileAppDefaultSound: null,
  mobileAppAvailableAssignmentSound: null,
  notificationPreferences: null,
};

/** Each save names the version that the one before it left: they go one after the other. */
let last: Promise<unknown> = Promise.resolve();

/** Changes some of the person's preferences, which show at once. */
export function useSavePreferences() {
  const client = useApolloClient();
  const changeUser = useChangeUser();
  // The mutation's promise waits for both refetches. Otherwise the next save in line could read an
  // outdated row version from the cache.
  const [updateUser] = useUpdateUserMutation({
    refetchQueries: ['GetNotificationReasons', 'GetUserById'],
    awaitRefetchQueries: true,
  });

  const save = ({ userId, change, isKept }: Save) =>
    changeUser({
      send: async () => {
        // Reads the cache without asking the server, and gives nothing if the user isn't
        // completely in it.
        const record = client.readQuery({ query: GetUserByIdDocument, variables: { id: userId } })?.user?.byId;
        if (!record) throw new Error(t('somethingWentWrong'));
        const { id, rowVersion, preferences } = record;
        const changes = change(preferences ?? none);
        // Only the changes are sent. The optimistic answer lays them over the stored preferences
        // and those over the empty ones, so the latest wins, and gives each list entry the type
        // name that Apollo's cache works with.
        return updateUser({
          variables: { user: { id, rowVersion, preferences: changes } },
          optimisticResponse: {
            user: {
              __typename: 'UserMutations',
              update: {
                __typename: 'User',
                id,
                rowVersion,
                preferences: {
                  ...none,
                  ...preferences,
                  ...changes,
                  notificationPreferences:
                    (changes.notificationPreferences ?? preferences?.notificationPreferences)?.map((one) => ({
                      ...one,
                      __typename: 'NotificationPreference' as const,
                    })) ?? null,
                },
              },
            },
          },
        });
      },
      // Missing preferences count as not carried out, and the check is then not called.
      isCarriedOut: ({ preferences }) => preferences !== null && isKept(preferences),
      failed: t('Your choice was not saved'),
      unknown: t('Your choice may have been saved'),
      page: t('notificationPreferences'),
    });

  return (wish: Save) => {
    const saved = last.then(() => save(wish));
    last = saved;
    return saved;
  };
}
