import { GetMyUserAccessDocument } from '#/core/access/operations.generated';
import { toUserAccess } from '#/core/access/permissions';
import type { PermissionEnum } from '#/core/api/schema.generated';
import type { UserInterfaceType } from '#/core/constants/interface';
import { GetAllSchoolYearsDocument } from '#/core/organisation/operations.generated';
import {
  selectOrgUserAction,
  setSchoolYearsAction,
  updateUserAccessAction,
  updateUserAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { toISODateString } from '#/core/time/dates';
import { LOGIN_EMAIL_FORM_NAME, loginWithPasswordAction } from '#/features/signIn';
import { password } from '../backend/people';
import { type Backend, type Phone, type PhoneOptions, startPhone } from './startPhone';

export interface PersonOptions extends PhoneOptions {
  /** What the person may do in every role, in place of what the district gives them. */
  permissions?: PermissionEnum[];
  /** The role of a person who has several, if it isn't the one in which they sign in. */
  role?: UserInterfaceType;
  /** The name of the organisation that an administrator of several works in. */
  organisation?: string;
  /** What has happened on the phone since the sign-in. */
  before?: (phone: Phone) => void;
  /** Trouble that begins after that. */
  control?: Parameters<Backend['control']>[0];
}

/** For tests of logic: the phone of somebody who has signed in, with all that the app then knows of them. */
export async function startAs(email: string, options: PersonOptions = {}) {
  const phone = await signIn(email, options);
  const { store, client } = phone;
  const me = await askWho(phone);
  store.dispatch(updateUserAccessAction(toUserAccess(me)));
  store.dispatch(updateUserAction({ ...me.user, isSystemAdministrator: me.isSystemAdministrator }));
  const orgId = store.getState().user.selectedOrgUser?.orgId ?? me.user.orgUsers?.[0]?.orgId;
  if (orgId) {
    const { data } = await client.query({ query: GetAllSchoolYearsDocument, variables: { orgId } });
    store.dispatch(setSchoolYearsAction(data?.schoolYear?.all?.filter((year) => year !== null)));
  }
  return begin(phone, options);
}

/** The phone of somebody who signed in some day before: the app starts anew, with what outlives its end. */
export async function restartAs(email: string, options: PersonOptions = {}) {
  const phone = await signIn(email, options);
  await phone.client.clearStore();
  return begin(phone, options);
}

async function signIn(email: string, options: PersonOptions) {
  const phone = startPhone(options);
  const { store, backend } = phone;
  if (options.permissions) setPermissions(backend, email, options.permissions);
  store.dispatch(loginWithPasswordAction({ username: email, password }));
  const form = () => store.getState().form[LOGIN_EMAIL_FORM_NAME];
  await new Promise<void>((resolve) => {
    store.subscribe(() => form()?.isSubmitting || resolve());
  });
  const error = form()?.error;
  if (error) throw new Error(`${email} could not sign in: ${error}`);

  if (options.role) store.dispatch(updateUserInterfaceTypeAction(options.role));
  if (options.organisation) {
    const { user } = await askWho(phone);
    const membership = user.orgUsers?.find((one) => one?.organization?.name === options.organisation);
    if (!membership) throw new Error(`${email} doesn't belong to ${options.organisation}`);
    store.dispatch(selectOrgUserAction(membership));
  }
  return phone;
}

/** From here on, the test looks on. */
function begin(phone: Phone, { before, control }: PersonOptions) {
  before?.(phone);
  phone.actions.length = 0;
  phone.asked.length = 0;
  if (control) phone.backend.control(control);
  return phone;
}

async function askWho({ client }: Phone) {
  const variables = { now: toISODateString(new Date()) };
  const { data } = await client.query({ query: GetMyUserAccessDocument, variables });
  const me = data?.userAccess?.me;
  if (!me?.user) throw new Error('The stand-in server doesn’t say who has signed in');
  return { ...me, user: me.user };
}

function setPermissions({ district }: Backend, email: string, permissions: PermissionEnum[]) {
  for (const { administratorSetId, employeeSetId, substituteSetId } of district.where('OrgUser', { email })) {
    for (const id of [administratorSetId, employeeSetId, substituteSetId]) {
      if (id) Object.assign(district.get('PermissionSet', id), { permissions });
    }
  }
}
