import { deliver, type Handlers } from './commandLoop';

/** Timers run on the phone's clock: a reducer that may want to end one keeps the id it is told. */
export const timeoutHandler: Handlers['timeout'] = () => ({
  execute: ({ cmd, dispatch, callback }) => {
    switch (cmd.instruction) {
      case 'setTimeout':
      case 'setInterval': {
        const start = cmd.instruction === 'setTimeout' ? setTimeout : setInterval;
        const fire = () => void deliver(cmd.cmd, () => callback(cmd.cmd, dispatch), dispatch);
        return cmd.scheduledActionCreator?.(start(fire, cmd.delayMs));
      }
      case 'clearTimeout':
        clearTimeout(cmd.timerId);
        return undefined;
      case 'clearInterval':
        clearInterval(cmd.timerId);
        return undefined;
    }
  },
});
