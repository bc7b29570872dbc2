import type { FeatureFlag } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import { rememberLast } from '#/core/utils/remember';
import type { LoadedAbsenceV2State } from './AbsenceV2State';
import { checkAhead, emptyAbsenceForm } from './form/absenceFormReducer';
import { dateStr } from './foundations/dateStr';
import { getFormContext } from './getFormContext';

type Context = Omit<AbsenceV2ReducerContext, 'schoolYears'>;

const noFeatures: readonly FeatureFlag[] = [];
// The rules for past days depend on the day.
const rememberedFormContext = rememberLast((_today: string, ...args: Parameters<typeof getFormContext>) =>
  getFormContext(...args),
);

/** The same record until something changes that it is made of: what was checked with it counts as long. */
export function formContextOf({ serverData, ui }: Pick<LoadedAbsenceV2State, 'serverData' | 'ui'>, context: Context) {
  const { interfaceType, user, userAccess } = context;
  const orgUser = user.user?.orgUsers?.find((one) => one?.orgId === serverData.orgId);
  return rememberedFormContext(
    dateStr.serialize(context.timestamp),
    serverData,
    ui.scheduleDateLookup,
    userAccess,
    interfaceType,
    orgUser?.organization?.config?.featureFlags ?? noFeatures,
    interfaceType === UserInterfaceType.ADMIN_TYPE ? 'admin' : 'employee',
  );
}

/** A form in which nothing is changed yet. */
export function freshForm(state: Pick<LoadedAbsenceV2State, 'serverData' | 'ui'>, context: Context) {
  const formContext = formContextOf(state, context);
  const form = emptyAbsenceForm(formContext);
  checkAhead(form, formContext);
  return form;
}
