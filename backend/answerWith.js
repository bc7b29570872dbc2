import { Readable } from 'node:stream';

/** Lets a `fetch` answer the requests of a Node server. */
export const answerWith = (fetch) => async (incoming, outgoing) => {
  const { method, url, headers } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  const body = hasBody ? { body: Readable.toWeb(incoming), duplex: 'half' } : {};
  try {
    const response = await fetch(new Request(`http://${headers.host}${url}`, { method, headers, ...body }));
    outgoing.writeHead(response.status, Object.fromEntries(response.headers));
    outgoing.end(Buffer.from(await response.arrayBuffer()));
  } catch (error) {
    if (error.message !== 'fetch failed') console.error(error);
    // A browser whose connection breaks before any answer sends the request once more by itself.
    outgoing.writeHead(200).flushHeaders();
    outgoing.destroy();
  }
};
