import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { usePausedText } from '#/ui/forms/usePausedText';
import { AdminEmployeeCheckInListActions } from '../adminEmployeeCheckInList';
import { selectListInfo } from './selectListInfo';

/** The search of the list, and how many filters are in force. */
export function useAdminEmployeeCheckIn() {
  const dispatch = useAppDispatch();
  const info = useAppSelector(selectListInfo);
  const [text, setSearchString] = useState('');
  const paused = usePausedText(text);
  /** Undefined while somebody types. */
  const searchString = text === '' || text === paused ? text : undefined;

  useEffect(() => {
    if (searchString !== undefined) dispatch(AdminEmployeeCheckInListActions.resetList());
  }, [searchString, dispatch]);

  const filterCount = [info?.positionTypeIds.length, info?.locationIds.length, info?.present !== undefined].filter(
    Boolean,
  ).length;
  return { text, setSearchString, searchString, nFiltersAppliedCaption: captionOf(info ? filterCount : 0) };
}

function captionOf(filterCount: number) {
  if (filterCount === 0) return t('No filters applied');
  return filterCount === 1 ? t('1 filter applied') : t('{{filterCount}} filters applied', { filterCount });
}
