import { useMemo } from 'react';
import { LetterList } from '#/ui/lists/LetterList';
import { NoRecords } from '#/ui/page/NoRecords';
import { EmployeeItem } from './EmployeeItem';
import type { EmployeeRow } from './useEmployeeList';

export const EmployeeList = ({ list }: { list: readonly EmployeeRow[] }) => (
  <LetterList
    sections={useMemo(() => groupByLetter(list), [list])}
    keyExtractor={({ id }) => id}
    renderItem={(employee) => <EmployeeItem employee={employee} />}
    ListEmptyComponent={<NoRecords />}
  />
);

function groupByLetter(list: readonly EmployeeRow[]) {
  const groups = new Map<string, EmployeeRow[]>();
  for (const employee of list) {
    const [letter = ''] = employee.lastName;
    const group = groups.get(letter);
    if (group) group.push(employee);
    else groups.set(letter, [employee]);
  }
  return [...groups].map(([title, data]) => ({ title, data }));
}
