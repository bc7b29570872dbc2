import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export const AdminEmployeeCheckInStack = notBuiltYet(t('Employee Check-In'));
