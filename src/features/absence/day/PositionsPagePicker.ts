import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

type OfPosition = { positionId: string };

/** The picker that is open on the page of positions. */
export const PositionsPagePicker = variant({
  none: {},
  startTime: fields<OfPosition>(),
  endTime: fields<OfPosition>(),
  location: fields<OfPosition>(),
});
export type PositionsPagePicker = VariantOf<typeof PositionsPagePicker>;
