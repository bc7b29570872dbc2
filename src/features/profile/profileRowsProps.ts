/*
 * Types what the profile rows need: the loaded record, the editable fields and the email and
 * password actions.
 */
import type { UserRecord } from './useGetUser';

export type FieldProps = { label: string; value: string; onChange: (text: string) => void };

/** Of both looks of `ProfileRows`. */
export type ProfileRowsProps = {
  record: UserRecord;
  fields: FieldProps[];
  onEditEmail: () => void;
  isResetting: boolean;
  onResetPassword: () => void;
};
