/*
 * Hands the backend on to those who import it and, when run directly, listens on the port from the
 * command line or on 4000.
 */
import { pathToFileURL } from 'node:url';
import { createBackend } from './createBackend.js';

export { people } from './people.js';
export { createBackend };

// Started by itself: node backend/server.mjs [port]
if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const port = Number(process.argv[2] ?? 4000);
  try {
    await createBackend().listen(port);
    console.log(`The stand-in server answers at http://localhost:${port}`);
  } catch (error) {
    console.error(
      error.code === 'EADDRINUSE' ? `Port ${port} is taken. Name another one: node backend/server.mjs 4100` : error,
    );
    // Marks the failure but lets Node end by itself.
    process.exitCode = 1;
  }
}
