/*
 * Shows the employees in sections by letter. The sections are worked out again from the flat list
 * in each render, and an empty list shows the empty-state component instead.
 */
import { groupByLetter } from '#/ui/lists/groupByLetter';
import { LetterList } from '#/ui/lists/LetterList';
import { NoRecords } from '#/ui/page/NoRecords';
import { EmployeeItem } from './EmployeeItem';
import type { EmployeeRow } from './useEmployeeList';

export const EmployeeList = ({ list }: { list: readonly EmployeeRow[] }) => (
  <LetterList<EmployeeRow>
    sections={groupByLetter(list)}
    keyExtractor={({ id }) => id}
    renderItem={(employee) => <EmployeeItem employee={employee} />}
    ListEmptyComponent={<NoRecords />}
  />
);
