import { createContext, type Dispatch, type SetStateAction } from 'react';
import type { ListPlace } from '#/ui/lists/listPlace';
import type { CheckInPages } from './checkInPages';

/** The list while another page is shown: whoever comes back finds it where they left it. */
export interface KeptList {
  pages?: CheckInPages;
  setPages: Dispatch<SetStateAction<CheckInPages | undefined>>;
  place?: ListPlace;
  /** The day that the list has shown last, and of which its people's pages tell. */
  date?: string;
}

export const KeptListContext = createContext<KeptList>({ setPages: () => {} });
