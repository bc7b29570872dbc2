import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { alice, grace, victor } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import { startBackend } from '#testing/startPhone';
import { DetailAction, ObjectAction } from './absenceRules';
import type { JudgedAbsence } from './allowedActions';
import { useAbsVacPermissions } from './useAbsVacPermissions';

const { AbsVacSave, AbsVacDelete, AbsVacAssign, AbsVacRemoveSub, AbsVacSavePayCode } = PermissionEnum;
const permissions = [AbsVacSave, AbsVacDelete, AbsVacAssign, AbsVacSavePayCode];

const ask = async (object: JudgedAbsence | undefined, type: 'absence' | 'vacancy', more: PermissionEnum[] = []) => {
  const { result } = await renderHookAs(alice, () => useAbsVacPermissions(object, type), {
    permissions: [...permissions, ...more],
  });
  return result.current;
};

const free = { id: '1', startTimeLocal: '2099-03-04T08:00:00' };
const filled = { id: '2', startTimeLocal: '2099-03-05T08:00:00', assignmentId: '9' };

test('a blank form can be filled in, but nobody can be assigned to no day', async () => {
  expect(await ask(undefined, 'vacancy')).toMatchObject({
    savePermitted: true,
    editAllAccountingCodesPermitted: true,
    editAnyAccountingCode: true,
    prearrangePermitted: false,
    assignPermitted: false,
  });
});

test('days that a form has made up are judged by their time alone', async () => {
  const days = (time: string) => ({ details: [{ startTimeLocal: '2099-03-04' }, { startTimeLocal: time }] });
  expect(await ask(days('2099-03-05 15:00'), 'vacancy')).toMatchObject({
    prearrangePermitted: true,
    editAllDateTimesPermitted: true,
    editAllAccountingCodesPermitted: false,
  });
  expect(await ask(days('2001-03-05 15:00'), 'vacancy')).toMatchObject({
    prearrangePermitted: false,
    editAllDateTimesPermitted: false,
    editAnyDateTimes: true,
  });
});

test('a substitute on one day keeps what is asked for all days, not what is asked for any', async () => {
  const may = await ask({ details: [free, null, filled] }, 'vacancy');
  expect(may).toMatchObject({
    editAllDateTimesPermitted: false,
    editLocationPermitted: false,
    editAnyDateTimes: true,
    editAllPayCodesPermitted: true,
    assignPermitted: false,
    deletePermitted: false,
  });
  expect(may.canTakeAction(DetailAction.EditDateTimes, '1')).toBe(true);
  expect(may.canTakeAction(DetailAction.EditDateTimes, '3')).toBe(false);
  expect(may.canTakeAction(undefined)).toBe(false);
  expect(await ask({ details: [free, filled] }, 'vacancy', [AbsVacRemoveSub])).toMatchObject({ assignPermitted: true });
});

test('a day of an absence is filled by any shift of that day', async () => {
  const vacancies = [{ details: [{ ...filled, startTimeLocal: '2099-03-04T13:00:00' }] }];
  const may = await ask({ details: [free], vacancies }, 'absence');
  expect(may.canTakeAction(DetailAction.RemoveDate, '1', 'absence')).toBe(false);
  expect(may.canTakeAction(ObjectAction.Delete)).toBe(false);
  expect((await ask({ details: [free] }, 'absence')).deletePermitted).toBe(true);
});

test('an administrator has the rights of the selected organisation, an employee those of the employer', async () => {
  const backend = startBackend();
  const { district } = backend;
  for (const member of district.where('OrgUser', { email: grace })) {
    Object.assign(district.get('PermissionSet', member.administratorSetId), {
      permissions: member.isEmployee ? [] : [AbsVacSave],
    });
    if (member.isEmployee) {
      Object.assign(district.get('PermissionSet', member.employeeSetId), { permissions: [AbsVacDelete] });
    }
  }
  const organisations = district
    .where('OrgUser', { email: grace })
    .map(({ orgId }) => district.get('Organization', orgId));
  const rightsAs = async (role: UserInterfaceType, organisation?: string) => {
    const options = { backend, role, organisation };
    const { result } = await renderHookAs(grace, () => useAbsVacPermissions(undefined, 'absence'), options);
    const { savePermitted, deletePermitted } = result.current;
    return { savePermitted, deletePermitted };
  };
  const [employer, other] = organisations.map(({ name }) => name);
  const { ADMIN_TYPE, EMPLOYEE_TYPE } = UserInterfaceType;
  expect(await rightsAs(ADMIN_TYPE, employer)).toEqual({ savePermitted: false, deletePermitted: false });
  expect(await rightsAs(ADMIN_TYPE, other)).toEqual({ savePermitted: true, deletePermitted: false });
  expect(await rightsAs(EMPLOYEE_TYPE, other)).toEqual({ savePermitted: false, deletePermitted: true });
});

test.each(['absence', 'vacancy'] as const)('%s: a system administrator may do everything', async (type) => {
  const { result } = await renderHookAs(victor, () => useAbsVacPermissions({ details: [free] }, type), {
    permissions: [],
  });
  const { canTakeDetailAction, savePermitted, deletePermitted } = result.current;
  const day = {
    id: '1',
    startTimeLocal: new Date('2099-03-04T08:00'),
    type,
    isFilled: false,
    lockedForExtracts: false,
  };
  const mayEditDay = canTakeDetailAction(DetailAction.EditDateTimes, day);
  expect([savePermitted, deletePermitted, mayEditDay]).toEqual([true, true, true]);
});
