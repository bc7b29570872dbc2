import { useApolloClient } from '@apollo/client/react';
import { createContext, type PropsWithChildren, useState } from 'react';
import { refetch } from '#/core/api/refetch';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { holdPresses } from '#/ui/PressShield';
import { createSchoolMarks, type SchoolMarks } from './schoolMarks';

export const SchoolMarksContext = createContext<SchoolMarks | undefined>(undefined);

/** Outlives the pages inside it: what was changed on one is still under way when the next has come. */
export const SchoolMarksProvider = ({ children }: PropsWithChildren) => {
  const client = useApolloClient();
  const navigation = useTypedNavigation();
  const [marks] = useState(() =>
    createSchoolMarks(async () => {
      // Jobs are offered by these marks, too.
      void refetch(client, ['SubJobSearch']);
      const isRead = await refetch(client, ['GetSubPreferences']);
      // Rows leave, and a press meant for one of them would hit another.
      if (isRead && navigation.isFocused()) holdPresses();
      return isRead;
    }),
  );
  return <SchoolMarksContext value={marks}>{children}</SchoolMarksContext>;
};
