/*
 * Takes a new absence from its parameters to complete server data with a single query.
 * makeInitialLoop chooses the school year, sends the query for its dates and keeps the year's id
 * in the state. reducer then joins that id with the answer, or ends in an error.
 */
import { AppCmd } from '#/core/store/appCmd';
import { type Reduced, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import { GetAdditionalDataForAbsenceCreate } from '../../operations.generated';
import { AbsenceLoadingError, AbsenceLoadingResult } from './AbsenceLoadingResult';
import { CreateLoaderAction, CreateLoaderState } from './AbsenceLoadingState';
import type { AbsenceServerData } from './AbsenceServerData';
import { readAdditionalData } from './readAdditionalData';

type Loaded = Reduced<AbsenceLoadingResult<CreateLoaderState, AbsenceServerData>, CreateLoaderAction>;

const Result = AbsenceLoadingResult;

/** Loads what a new absence stands on: the employee, with the reasons and balances of the current school year. */
export function makeInitialLoop(
  orgId: string,
  employeeId: string,
  { schoolYears }: Pick<AbsenceV2ReducerContext, 'schoolYears'>,
): Loaded {
  const year = schoolYears.find(({ isCurrentSchoolYear }) => isCurrentSchoolYear);
  // Without a current year there are no dates to ask for, so loading fails before a query is sent.
  if (!year) return Result.error(AbsenceLoadingError.missingSchoolYear());
  const { id: schoolYearId, startDate: fromDate, endDate: toDate } = year;
  return withCommand(
    Result.inProgress(CreateLoaderState.loadingData({ schoolYearId })),
    AppCmd.queryOnce(GetAdditionalDataForAbsenceCreate, {
      variables: { orgId, employeeId, schoolYearId, fromDate, toDate },
      // Every absence changes the balances.
      fetchPolicy: 'no-cache',
      successActionCreator: CreateLoaderAction.loadData,
      failActionCreator: CreateLoaderAction.error,
    }),
  );
}

/**
 * There is only one waiting state, so the action alone decides the outcome.
 */
export function reducer({ schoolYearId }: CreateLoaderState, action: CreateLoaderAction): Loaded {
  if (action.type === 'error') return Result.error(AbsenceLoadingError.serverError(action.payload));
  const data = readAdditionalData(action.payload);
  // The organisation kept is that of the employee in the answer, not the one passed to
  // makeInitialLoop.
  return data
    ? Result.complete({ schoolYearId, orgId: data.employee.orgId, ...data })
    : Result.error(AbsenceLoadingError.missingEmployee());
}
