/*
 * Offers other features the approval mutations, and the approval pages loaded on demand.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { useApproveMutation, useCommentMutation, useDenyMutation } from './operations.generated';

export const AdminApprovalStack = lazyPage(async () => (await import('./AdminApprovalStack')).AdminApprovalStack);
