import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import http from 'node:http';
import net from 'node:net';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { answerWith } from '../backend/answerWith.js';
import { createBackend } from '../backend/createBackend.js';

const root = fileURLToPath(new URL('..', import.meta.url));
const looks = ['ios', 'android'];
const types = {
  '.js': 'text/javascript',
  '.html': 'text/html',
  '.css': 'text/css',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.mp3': 'audio/mpeg',
  '.svg': 'image/svg+xml',
};

/** What the bundler answers while one develops: bundles, their maps and pictures, and its own sockets. */
const bundlerPath =
  /^\/(.*\.(bundle|map)\b|assets\/|node_modules\/|src\/|_expo\/|hot\b|message\b|symbolicate\b|inspector\b|open-stack-frame\b|logs\b)/;

/**
 * One address for everything that a browser needs: the preview page, the app in both looks, and the
 * stand-in server behind it. The app comes from the bundler at `bundlerPort`, or else from `dist/`.
 */
export function createPreview({ bundlerPort, ...backendOptions } = {}) {
  const backend = createBackend(backendOptions);
  const answerBackend = answerWith(backend.fetch);

  const built = {};
  let lastBuild = Promise.resolve();
  /** Has the bundler make the app in one look, once. The looks take turns: the second finds nearly all of it made. */
  const build = (look) => {
    built[look] ??= lastBuild = lastBuild
      .then(() => fetch(`http://127.0.0.1:${bundlerPort}${bundleOf(look)}`))
      .then((bundle) => bundle.arrayBuffer())
      .catch(() => {});
    return built[look];
  };

  const server = http.createServer(async (request, response) => {
    const { pathname, searchParams } = new URL(`http://preview${request.url}`);
    if (pathname === '/') return sendFile(response, join(root, 'preview/page.html'));
    const look = looks.find((name) => pathname === `/phone/${name}`);
    if (look)
      return bundlerPort ? sendPhone(response, look) : sendFile(response, join(root, 'dist', look, 'index.html'));
    if (bundlerPort && bundlerPath.test(pathname)) {
      const wanted = searchParams.get('resolver.look');
      if (looks.includes(wanted)) await build(wanted);
      return forward(request, response, bundlerPort);
    }
    if (!bundlerPort && /^\/(_expo|assets)\//.test(pathname)) {
      for (const name of looks) {
        const file = join(root, 'dist', name, normalize(decodeURIComponent(pathname)));
        if (await stat(file).catch(() => undefined)) return sendFile(response, file);
      }
    }
    return answerBackend(request, response);
  });

  // On a busy computer it would close a connection just as a phone uses it again, and the phone would seem offline.
  server.keepAliveTimeout = 0;
  server.on('upgrade', (request, socket, head) => {
    if (!bundlerPort) return socket.destroy();
    const bundler = net.connect(bundlerPort, '127.0.0.1', () => {
      const headers = Object.entries(request.headers).map(([name, value]) => `${name}: ${value}`);
      bundler.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
      bundler.write(head);
      bundler.pipe(socket).pipe(bundler);
    });
    bundler.on('error', () => socket.destroy());
    socket.on('error', () => bundler.destroy());
  });

  return { server, backend, build };
}

/** Where the bundler has the app in one look. */
const bundleOf = (look) =>
  `/index.ts.bundle?platform=web&dev=true&hot=true&transform.reactCompiler=true&resolver.look=${look}`;

async function sendPhone(response, look) {
  const page = await readFile(join(root, 'preview/phone.html'), 'utf8');
  response.writeHead(200, { 'content-type': 'text/html' }).end(page.replace('{{bundle}}', bundleOf(look)));
}

function sendFile(response, file) {
  const headers = { 'content-type': types[extname(file)] ?? 'application/octet-stream' };
  // Without this a browser fetches again what it has fetched ahead. Whatever changes there gets another name.
  if (file.includes('/_expo/static/')) headers['cache-control'] = 'max-age=86400';
  response.writeHead(200, headers);
  createReadStream(file)
    .on('error', () => response.destroy())
    .pipe(response);
}

function forward(request, response, port) {
  const { method, url, headers } = request;
  const onward = http.request({ host: '127.0.0.1', port, method, path: url, headers }, (answer) => {
    response.writeHead(answer.statusCode, answer.headers);
    answer.pipe(response);
  });
  onward.on('error', () => response.writeHead(502).end('The bundler does not answer.'));
  request.pipe(onward);
}
