/*
 * Supplies forms and pickers with fixed values: the keys for form state, and rows that pair a
 * value with a label. t runs once for each label, when this module is first loaded, not each time
 * a picker opens. The rows carry id and name, except those of the roles, which carry value and
 * label, so the two kinds can't be exchanged for each other.
 */
import { DayOfWeek, UserAvailability, VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { ASSIGN_SUBSTITUTE_FILTERS, UserInterfaceType } from './interface';

// The names under which the store keeps the state of the forms.
export const SSO_CHECK_FORM_NAME = 'SSO_CHECK_FORM_NAME';
/**
 * The key is the value, which need not repeat the constant's name: this form's state lies under
 * LOGIN_EMAIL_FORM.
 */
export const LOGIN_EMAIL_FORM_NAME = 'LOGIN_EMAIL_FORM';
export const RESET_PASSWORD_FORM = 'RESET_PASSWORD_FORM';
export const EDIT_PROFILE_FORM_NAME = 'EDIT_PROFILE_FORM';
export const EDIT_EMAIL_FORM = 'EDIT_EMAIL_FORM';
export const ADMIN_PEOPLE_SEARCH_FORM_NAME = 'ADMIN_PEOPLE_SEARCH_FORM';
export const SCHOOL_PREF_SEARCH_FORM_NAME = 'SCHOOL_PREF_SEARCH_FORM_NAME';

/**
 * Sunday comes first, as in daysOfWeekOrdered, but the two lists are written out separately: a new
 * order in one doesn't reach the other.
 */
export const WEEK_DAYS = [
  { id: DayOfWeek.Sunday, name: t('sundays') },
  { id: DayOfWeek.Monday, name: t('mondays') },
  { id: DayOfWeek.Tuesday, name: t('tuesdays') },
  { id: DayOfWeek.Wednesday, name: t('wednesdays') },
  { id: DayOfWeek.Thursday, name: t('thursdays') },
  { id: DayOfWeek.Friday, name: t('fridays') },
  { id: DayOfWeek.Saturday, name: t('saturdays') },
] as const;

/** What a dated exception to the weekly availability may say. */
export const NON_RECURRING_EVENT_OPTS = [
  { id: UserAvailability.Before, name: t('availableBefore') },
  { id: UserAvailability.After, name: t('availableAfter') },
  { id: UserAvailability.NotAvailable, name: t('notAvailable') },
] as const;

/**
 * The three exceptions are spread in after Available, so whatever is added to them turns up here
 * as well.
 */
export const AVAILABILITY_PICKER_OPTIONS = [
  { id: UserAvailability.Available, name: t('available') },
  ...NON_RECURRING_EVENT_OPTS,
] as const;

export const USER_ROLES_OPTS = [
  { value: UserInterfaceType.ADMIN_TYPE, label: t('admin') },
  { value: UserInterfaceType.SUBSTITUTE_TYPE, label: t('substitute') },
  { value: UserInterfaceType.EMPLOYEE_TYPE, label: t('employee') },
] as const;

/**
 * By their labels the qualifications are lower limits: NotQualified lets everybody through, not
 * just those who lack a qualification.
 */
export const ASSIGN_SUBSTITUTE_FILTERS_OPTS = {
  [ASSIGN_SUBSTITUTE_FILTERS.AVAILABLE]: [
    { id: VacancyAvailability.Yes, name: t('Yes (w/o conflicts)') },
    { id: VacancyAvailability.MinorConflict, name: t('Yes (incl. conflicts)') },
    { id: VacancyAvailability.No, name: t('No') },
  ],
  [ASSIGN_SUBSTITUTE_FILTERS.QUALIFIED]: [
    { id: VacancyQualification.Fully, name: t('Highly') },
    { id: VacancyQualification.Minimally, name: t('At least minimally') },
    { id: VacancyQualification.NotQualified, name: t('Show All') },
  ],
} as const;

/** The accounting-code picker's first row: the cost is split over several codes. */
export const MULTIPLE_ACC_CODES_OPTION = { name: t('Multiple allocations'), id: 'MULTIPLE_ACC_CODES' } as const;

/** A row of such a split before a code is chosen. */
export const BLANK_ACCOUNTING_CODE = { id: null, name: null, allocation: 0 } as const;
