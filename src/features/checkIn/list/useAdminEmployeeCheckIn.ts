import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { usePausedText } from '#/ui/forms/usePausedText';
import { countFilters } from '#/ui/page/filterTexts';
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

  return {
    text,
    setSearchString,
    searchString,
    nFiltersAppliedCaption: countFilters(
      info?.positionTypeIds.length,
      info?.locationIds.length,
      info?.present !== undefined,
    ),
  };
}
