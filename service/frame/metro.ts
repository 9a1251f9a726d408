/*
 * Relays plain requests and upgraded connections to the bundler. A plain request is piped there
 * and its answer piped back. For an upgrade the handshake is repeated against the bundler, and
 * once that agrees the two sockets are joined in both directions.
 */
import { request as ask, type IncomingMessage, type Server } from 'node:http';
import type { Socket } from 'node:net';
import type { Elsewhere } from './server';

/** Hands what isn't for the service to the bundler, so that live reload works behind this one address. */
export function passToMetro(address: string): Elsewhere {
  return (incoming, response) => {
    const passed = ask(new URL(incoming.url ?? '/', address), { method: incoming.method, headers: incoming.headers });
    passed.on('response', (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers);
      answer.pipe(response);
    });
    passed.on('error', () => {
      if (!response.headersSent) response.writeHead(502, { 'Content-Type': 'text/plain; charset=utf-8' });
      response.end(`Nothing answers at ${address} yet.`);
    });
    incoming.pipe(passed);
  };
}

/** The same for the connections over which the bundler tells of changed files. */
export function passSocketsToMetro(server: Server, address: string): void {
  server.on('upgrade', (incoming: IncomingMessage, client: Socket, head: Buffer) => {
    if (incoming.url?.startsWith('/socket.io/')) return;
    const passed = ask(new URL(incoming.url ?? '/', address), { headers: incoming.headers });
    const end = () => client.destroy();
    passed.on('error', end);
    // An ordinary response means that the bundler didn't upgrade, so there is nothing to join.
    passed.on('response', end);
    passed.on('upgrade', (answer, bundler, rest) => {
      // `rawHeaders` alternates names and values: `['Upgrade', 'websocket']` becomes `Upgrade:
      // websocket`.
      const lines = answer.rawHeaders.flatMap((name, index, all) => (index % 2 ? [] : [`${name}: ${all[index + 1]}`]));
      client.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
      // Bytes that arrived along with either handshake must go out before the pipes start, or they
      // would be missing from the stream.
      client.write(rest);
      bundler.write(head);
      bundler.on('error', end).pipe(client);
      client.on('error', () => bundler.destroy()).pipe(bundler);
    });
    passed.end();
  });
}
