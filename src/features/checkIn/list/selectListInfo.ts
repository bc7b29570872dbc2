import type { RootState } from '#/core/store/rootState';
import { selectAdminEmployeeCheckInList } from '../adminEmployeeCheckInList';

/** What the list shows, as long as no other page has taken its place. */
export const selectListInfo = (state: RootState) => {
  const page = selectAdminEmployeeCheckInList(state);
  return page.type === 'list' ? page.info : undefined;
};
