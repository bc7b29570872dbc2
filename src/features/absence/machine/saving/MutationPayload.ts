/*
 * Builds the tagged value for one save, whose tag decides which mutation is sent and how a lost
 * answer is looked for.
 */
import type { AbsenceCreateInput, AbsenceUpdateInput } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

/** What one save or delete sends. */
export const MutationPayload = variant({
  create: (payload: AbsenceCreateInput) => ({ payload }),
  edit: (payload: AbsenceUpdateInput) => ({ payload }),
  delete: fields<{ absenceId: string }>(),
});
export type MutationPayload = VariantOf<typeof MutationPayload>;
