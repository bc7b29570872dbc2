import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export const AdminApprovalStack = notBuiltYet(t('Approve'));
