import { useAppSelector } from '#/core/store/rootState';
import { rememberEach } from '#/core/utils/remember';
import type { AdminTimesheetsV2ListState, TimesheetV2ListInfo } from '../adminTimesheetsV2List';

type EditState = Exclude<AdminTimesheetsV2ListState['type'], 'needsSchoolYear' | 'needsPayInfo' | 'list'>;

const merge = rememberEach(
  (state: AdminTimesheetsV2ListState): Partial<TimesheetV2ListInfo> =>
    'newValues' in state ? { ...state.originalInfo, ...state.newValues } : nothing,
);
const nothing: Partial<TimesheetV2ListInfo> = {};

/** What a page of filters shows, as long as it is that page's turn: the values in force under those edited since. */
export const useShownFilters = (page: EditState) =>
  useAppSelector(({ adminTimesheetsV2List: state }) => (state.type === page ? merge(state) : nothing));
