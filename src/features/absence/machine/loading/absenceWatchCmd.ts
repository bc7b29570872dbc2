/*
 * Builds the command that watches one absence and reports its answers and failures as edit loader
 * actions.
 */
import type { WatchQueryFetchPolicy } from '@apollo/client';
import { AppCmd } from '#/core/store/appCmd';
import { GetAbsence } from '../../operations.generated';
import { EditLoaderAction } from './AbsenceLoadingState';

/** Everything that watches the open absence ends by it. */
export const absenceTag = 'absence';

/**
 * Without a fetchPolicy the key is left out entirely, so the default applies.
 */
export const absenceWatchCmd = (id: string, fetchPolicy?: WatchQueryFetchPolicy): AppCmd<EditLoaderAction> =>
  AppCmd.watchQuery(GetAbsence, {
    variables: { id },
    ...(fetchPolicy && { fetchPolicy }),
    tags: [absenceTag],
    successActionCreator: EditLoaderAction.loadAbsence,
    failActionCreator: EditLoaderAction.error,
  });
