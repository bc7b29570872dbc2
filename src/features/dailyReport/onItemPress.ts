import type { Action, Store } from 'redux';
import { openAbsence } from '#/core/routes/openAbsence';
import { openVacancy } from '#/core/routes/openVacancy';
import type { RootState } from '#/core/store/rootState';
import type { ReportItem } from './mapDailyReportDetails';

/** Opens the absence or the vacancy to be changed. */
export const onItemPress = ({ id, isVacancy, vacancyId }: ReportItem, store: Store<RootState, Action>) =>
  isVacancy ? openVacancy(store, vacancyId ?? id) : openAbsence(store, { absenceId: id });
