import { t } from '#/core/text';

export type Named = readonly ({ name: string | null } | null)[];

/** One line for each, and one that says so when there are none. */
export const orNotDefined = (lines: readonly string[]) => (lines.length > 0 ? lines : [t('Not defined')]);

export const namesOf = (entries?: Named | null) => orNotDefined((entries ?? []).map((entry) => entry?.name ?? ''));
