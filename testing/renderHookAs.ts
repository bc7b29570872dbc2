import { renderHookOn } from './renderHookOn';
import { type PersonOptions, startAs } from './startAs';

/** Runs a hook as one of the stand-in server's people would, without a page. */
export const renderHookAs = async <Result>(email: string, hook: () => Result, options?: PersonOptions) =>
  renderHookOn(await startAs(email, options), hook);
