/*
 * Merges this route's parameters into the shared RouteParams, so postId is a required string.
 */
import type { BULLETIN_BOARD_SINGLE_POST_ROUTE } from '#/core/routes/routeNames';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [BULLETIN_BOARD_SINGLE_POST_ROUTE]: { postId: string };
  }
}
