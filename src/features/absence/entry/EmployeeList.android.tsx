/*
 * Shows the employees as one flat list, with a text in place of rows when there are none.
 */
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { EmployeeItem } from './EmployeeItem';
import type { EmployeeRow } from './useEmployeeList';

export const EmployeeList = ({ list }: { list: readonly EmployeeRow[] }) => (
  <LongList
    rows={list}
    keyExtractor={getId}
    renderItem={(employee) => <EmployeeItem employee={employee} />}
    emptyText={t('No records')}
  />
);

/**
 * Stays the same function between renders.
 */
const getId = ({ id }: EmployeeRow) => id;
