/*
 * Joins a search field to the list of employees. The hook owns the typed text and the query; this
 * page passes both on and chooses between loading, the query's own states and the rows.
 */
import { t } from '#/core/text';
import { PageSearch } from '#/ui/forms/PageSearch';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { EmployeeList } from './EmployeeList';
import { useEmployeeList } from './useEmployeeList';

/** Where an administrator chooses for whom to enter an absence. */
export const CreateAbsenceEmployeeList = renderOnlyWhenFocused(() => {
  const { list, text, onSearchChange, loading, query } = useEmployeeList();
  // `loading` is asked first, because it turns true as soon as the text changes, while the query
  // may still hold the rows of the previous search.
  return (
    <PageFrame title={t('createAbsence')} scrolls={false}>
      <PageSearch placeholder={t('search')} value={text} onSearchChange={onSearchChange} />
      {loading ? <PageLoading /> : <QueryContent query={query}>{() => <EmployeeList list={list} />}</QueryContent>}
    </PageFrame>
  );
});
