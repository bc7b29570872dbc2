import { makeNavigationFilter } from './roleTables';
import { useEnabledFeatures } from './useEnabledFeatures';

/** The filter of the signed-in person's role tables, for the current role. */
export const useNavigationFilter = () => makeNavigationFilter(useEnabledFeatures());
