import type { Handlers } from './commandLoop';

/** Timers run on the phone's clock: a reducer that may want to end one keeps the id it is told. */
export const timeoutHandler: Handlers['timeout'] = () => (cmd, loop) => {
  switch (cmd.instruction) {
    case 'setTimeout': {
      const timerId = setTimeout(() => loop.run(cmd.cmd), cmd.delayMs);
      return cmd.scheduledActionCreator?.(timerId);
    }
    case 'setInterval': {
      const timerId = setInterval(() => loop.run(cmd.cmd), cmd.delayMs);
      return cmd.scheduledActionCreator?.(timerId);
    }
    case 'clearTimeout':
      clearTimeout(cmd.timerId);
      return undefined;
    case 'clearInterval':
      clearInterval(cmd.timerId);
      return undefined;
  }
};
