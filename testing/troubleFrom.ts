import type { Backend } from './startPhone';

/** Trouble that begins when an operation is asked for, and not before. */
export function troubleFrom(backend: Backend, operation: string, trouble: Parameters<Backend['control']>[0]) {
  const { fetch } = backend;
  backend.fetch = (...request: Parameters<typeof fetch>) => {
    if (String(request[1]?.body).includes(`"operationName":"${operation}"`)) backend.control(trouble);
    return fetch(...request);
  };
}
