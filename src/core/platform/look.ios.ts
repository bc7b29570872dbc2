/**
 * Typed as either look, so comparisons with both names compile.
 */
export const look: 'ios' | 'android' = 'ios';
