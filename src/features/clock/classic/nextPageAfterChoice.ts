import { CLOCK_COMMENT, CLOCK_MAIN } from '#/core/routes/routeNames';
import type { ClockParams } from '../routeParams';

/** Some districts ask for a comment when somebody clocks out. */
export const nextPageAfterChoice = ({ nextAction, promptForComment }: ClockParams) =>
  nextAction === 'OUT' && promptForComment ? CLOCK_COMMENT : CLOCK_MAIN;
