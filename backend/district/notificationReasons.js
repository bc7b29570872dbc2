/*
 * Turns each value of the contract's NotificationReason into a record that people can read, once,
 * when the module is loaded. The part before the first underscore gives the role and the rest
 * gives the name. A value that is new in the contract so appears by itself, described by its
 * readable name until it gets a text in the table.
 */
import { valuesOf } from '../contract.js';

const descriptions = {
  ADMIN_ABSENCE_OR_VACANCY_CREATED_BY_ANY: 'An absence or vacancy is created',
  ADMIN_ABSENCE_OR_VACANCY_DELETED_BY_ANY: 'An absence or vacancy is deleted',
  EMP_ABSENCE_CREATED_BY_OTHER: 'Somebody creates an absence for me',
  EMP_ABSENCE_CREATED_BY_SELF: 'I create an absence',
  EMP_ABSENCE_DELETED_BY_OTHER: 'Somebody deletes my absence',
  EMP_ABSENCE_DELETED_BY_SELF: 'I delete an absence',
  SUB_AVAILABLE_ASSIGNMENT: 'A new job is available',
  SUB_ASSIGNED_BY_OTHER: 'Somebody gives me an assignment',
  SUB_ASSIGNED_BY_SELF: 'I accept an assignment',
  SUB_REMOVED_BY_OTHER: 'Somebody takes me off an assignment',
  SUB_REMOVED_BY_SELF: 'I cancel an assignment',
  SUB_ASSIGNMENT_UPDATED_BY_OTHER: 'My assignment changes',
  EMP_SUB_ASSIGNED_BY_ANY: 'A substitute takes my absence',
  EMP_SUB_REMOVED_BY_ANY: 'My substitute cancels',
  ADMIN_SUB_ASSIGNED_BY_ANY: 'A substitute takes an assignment',
  ADMIN_SUB_REMOVED_BY_ANY: 'A substitute cancels an assignment',
  EMP_ABSENCE_APPROVED: 'My absence is approved',
  EMP_ABSENCE_DENIED: 'My absence is denied',
  ADMIN_WORKFLOW_WAITING: 'An absence waits for my approval',
};

/**
 * A value whose first part is not listed here gets undefined as its role.
 */
const prefixes = { ADMIN: 'ADMINISTRATOR', EMP: 'EMPLOYEE', SUB: 'REPLACEMENT_EMPLOYEE' };
/**
 * SUB_ASSIGNED_BY_OTHER loses its first part and becomes "Assigned by other". Without an
 * underscore indexOf gives -1, the slice starts at 0 and the whole value stays.
 */
const readable = (value) =>
  value
    .slice(value.indexOf('_') + 1)
    .toLowerCase()
    .replaceAll('_', ' ')
    .replace(/^./, (first) => first.toUpperCase());

/** Why and by which ways people are told something. */
export const notificationReasons = valuesOf('NotificationReason').map((enumValue) => ({
  enumValue,
  name: readable(enumValue),
  description: descriptions[enumValue] ?? readable(enumValue),
  appliesToRole: prefixes[enumValue.split('_')[0]],
  solutions: [],
  methodsOfDelivery: [
    { method: 'IN_APP', default: 'ALWAYS_ON' },
    { method: 'EMAIL', default: 'ON' },
    // What one does oneself needs no call, and a lost assignment always does.
    ...(enumValue.endsWith('BY_SELF')
      ? []
      : [{ method: 'PUSH', default: enumValue === 'SUB_REMOVED_BY_OTHER' ? 'ALWAYS_ON' : 'ON' }]),
  ],
}));
