import { createContext, type Dispatch, type SetStateAction } from 'react';
import type { ListPlace } from '#/ui/lists/listPlace';
import type { CheckInPages } from './checkInPages';

/** The list while another page is shown: whoever comes back finds it where they left it. */
export interface KeptList {
  pages?: CheckInPages;
  setPages: Dispatch<SetStateAction<CheckInPages | undefined>>;
  place?: ListPlace;
}

export const KeptListContext = createContext<KeptList>({ setPages: () => {} });
