import { createContext } from 'react';
import type { useGetOrgUserByIdQuery } from '../operations.generated';

/** Who the person is, as the page has asked the server. */
export const PersonQueryContext = createContext<ReturnType<typeof useGetOrgUserByIdQuery> | undefined>(undefined);
