import { useTextGrowth } from './useTextGrowth';

/** Lines after which a text is cut, lifted for people who have enlarged the system's text. */
export const useLineLimit = (lines: number) => (useTextGrowth() > 1 ? undefined : lines);
