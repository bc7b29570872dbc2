import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export const AdminApproveTimeStack = notBuiltYet(t('Approve'));
export const AdminApproveTimeV2Stack = notBuiltYet(t('Approve'));
export const AdminTimesheetsStack = notBuiltYet(t('Timesheets'));
export const AdminTimesheetsV2Stack = notBuiltYet(t('Timesheets'));
