import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

interface Leaves {
  /** Without it there is no way back from the page: the form itself. */
  goBack?: () => void;
}

/** What a page of an absence is called. */
export const AbsenceTitleArg = variant({
  simple: fields<Leaves & { title: string }>(),
  compound: fields<Leaves & { topTitle: string; bottomTitle: string }>(),
  /** Right after an absence was created. */
  confirmation: fields<Leaves & { confirmationNumber: string; title: string }>(),
});
export type AbsenceTitleArg = VariantOf<typeof AbsenceTitleArg>;

export const getHeaderText = (arg: AbsenceTitleArg) => (arg.type === 'compound' ? arg.topTitle : arg.title);
