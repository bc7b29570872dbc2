import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export const AdminTasks = notBuiltYet(t('tasks'));
