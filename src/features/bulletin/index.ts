/*
 * Exports the banner directly, and the board behind an import that waits for lazyPage.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { UrgentPostsBanner } from './UrgentPostsBanner';

export const BulletinBoard = lazyPage(async () => (await import('./board/BulletinBoard')).BulletinBoard);
