import { log } from '#/core/log';

/** Runs a step whose failure mustn't hold up the sign-out. */
export async function attempt(step: () => Promise<unknown>) {
  try {
    await step();
  } catch (error) {
    log.error('A step of the sign-out failed', { message: String(error) });
  }
}
