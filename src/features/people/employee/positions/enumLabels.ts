/*
 * Translates values that the server names in capitals into the words people read. A table groups
 * the labels by field and then by value; it is flattened into names such as "dayPart.HOURLY", and
 * each label goes through the translate function that the caller hands in. Lookups read a Map of
 * those names, so a single label and the whole list come from the same table and can't differ.
 */
import { rememberEach } from '#/core/utils/remember';

type Translate = (key: string) => string;

/**
 * Four values share one label, so a label can't be turned back into its value. The text is also
 * the key given to the translate function: changing it here asks for another translation.
 */
const quarters = {
  QUARTER_DAY_EARLY_MORNING: 'Quarter Day',
  QUARTER_DAY_LATE_MORNING: 'Quarter Day',
  QUARTER_DAY_EARLY_AFTERNOON: 'Quarter Day',
  QUARTER_DAY_LATE_AFTERNOON: 'Quarter Day',
};

/** What people read for the values that the server gives names of its own. */
const labels = {
  needsReplacement: { YES: 'Yes', NO: 'No', SOMETIMES: 'Employee should specify' },
  dayPart: {
    FULL_DAY: 'Full Day',
    HOURLY: 'Hourly',
    HALF_DAY_MORNING: 'Half Day',
    HALF_DAY_AFTERNOON: 'Half Day',
    ...quarters,
  },
  payTypeId: { HOURLY: 'Hourly', DAILY: 'Daily' },
  orgUserRole: { ADMINISTRATOR: 'Admin', EMPLOYEE: 'Employee', REPLACEMENT_EMPLOYEE: 'Substitute' },
  dayOfWeek: {
    SUNDAY: 'Sunday',
    MONDAY: 'Monday',
    TUESDAY: 'Tuesday',
    WEDNESDAY: 'Wednesday',
    THURSDAY: 'Thursday',
    FRIDAY: 'Friday',
    SATURDAY: 'Saturday',
  },
  dayOfWeekShort: {
    SUNDAY: 'Sun',
    MONDAY: 'Mon',
    TUESDAY: 'Tue',
    WEDNESDAY: 'Wed',
    THURSDAY: 'Thu',
    FRIDAY: 'Fri',
    SATURDAY: 'Sat',
  },
  userAvailability: { AVAILABLE: 'Any time', NOT_AVAILABLE: 'Not available', BEFORE: 'Before', AFTER: 'After' },
  notificationMessageStatus: {
    WAITING_TO_SEND: 'Waiting to send',
    SENT_TO_PROVIDER: 'Sent to provider',
    SEND_FAILURE: 'Send failure',
    DELIVERED_TO_RECIPIENT: 'Delivered',
    DELIVERY_FAILURE: 'Delivery failure',
    NOTHING_TO_SEND: 'Nothing to send',
  },
  jobNotificationResponse: { ACCEPTED: 'Accepted', REJECTED: 'Rejected', IGNORED: 'Ignored' },
  absenceReasonTrackingTypeId: { HOURLY: 'Hourly', DAILY: 'Daily' },
  dataImportStatus: {
    CREATED: 'Created',
    FILE_UPLOAD_FAILURE: 'File upload failure',
    UNSUPPORTED_DATA_LOAD_TYPE: 'Unsupported data load type',
    MISSING_COLUMN_DEFINITIONS: 'Missing column definitions',
    MISSING_COLUMN_NAMES: 'Missing column names',
    PARSING: 'Parsing',
    PARSE_FAILURE: 'Parse failure',
    READY_TO_IMPORT: 'Ready to import',
    VALIDATING: 'Validating',
    PARTIALLY_VALIDATED: 'Partially validated',
    VALIDATION_FAILURE: 'Vaildation failure',
    VALIDATED: 'Validated',
    QUEUED_FOR_PROCESSING: 'Queued for processing',
    IMPORTING: 'Importing',
    PARTIALLY_IMPORTED: 'Partially imported',
    IMPORT_FAILURE: 'Import failure',
    IMPORTED: 'Imported',
    PARSED: 'Parsed',
    PERMANENT_FAILURE: 'Permanent failure',
  },
  dataImportRowStatus: {
    CREATED: 'Ready to import',
    NOTHING_TO_IMPORT: 'Nothing to import',
    MISSING_REQUIRED_COLUMNS: 'Missing required columns',
    PARSE_ERROR: 'Parse error',
    PARSED: 'Parsed',
    VALIDATION_FAILURE: 'Validation failure',
    VALIDATED: 'Validated',
    IMPORT_FAILURE: 'Import failure',
    IMPORTED: 'Imported',
  },
};

/** Each label under a name such as "needsReplacement.YES". */
export const buildEnumMap = (t: Translate) =>
  Object.entries(labels).flatMap(([prefix, values]) =>
    Object.entries(values).map(([value, label]) => ({ name: `${prefix}.${value}`, displayName: t(label) })),
  );

/**
 * The Map holds texts that are already translated, as the given function returned them when the
 * Map was built. Prefix and value together form the key, which keeps payTypeId.HOURLY apart from
 * dayPart.HOURLY.
 */
const labelsIn = rememberEach(
  (t: Translate) => new Map(buildEnumMap(t).map(({ name, displayName }) => [name, displayName])),
);

/**
 * For "dayOfWeekShort" and "MONDAY" this looks up "dayOfWeekShort.MONDAY" and gives the
 * translation of "Mon". The parameters are plain strings, so a prefix or value that isn't in the
 * table still compiles and gives undefined; callers need a fallback, as buildDaysLabel has.
 */
export const getDisplayName = (prefix: string, value: string, t: Translate) => labelsIn(t).get(`${prefix}.${value}`);
