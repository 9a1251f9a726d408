import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Clock } from './frame/clock';
import { servePreview } from './frame/preview';
import { createServiceServer } from './frame/server';
import { Sockets } from './frame/sockets';
import { Store } from './store';
import { buildWorld } from './world/build';

export interface Settings {
  port?: number;
  socketPort?: number;
  host?: string;
  /** The folder of the built preview. */
  preview?: string;
  /** Of all accounts. */
  password?: string;
}

export interface Service {
  port: number;
  socketPort: number;
  close: () => Promise<void>;
}

/** Starts the hospital's service. Port 0 takes any free one. */
export async function startService(settings: Settings = {}): Promise<Service> {
  const { port = 0, socketPort = 0, host = '127.0.0.1', preview = 'dist', password = 'Quillmere#1' } = settings;
  let store: Store;
  const server = createServiceServer(() => store, servePreview(preview));
  const socketServer = createServer();
  const sockets = new Sockets(server, () => store);
  sockets.serveAlso(socketServer);
  store = new Store(new Clock(), sockets, () => `http://localhost:${portOf(server)}`);
  buildWorld(store, password);

  await listen(server, port, host);
  await listen(socketServer, socketPort, host);
  return {
    port: portOf(server),
    socketPort: portOf(socketServer),
    close: async () => {
      store.clock.stop();
      socketServer.close();
      socketServer.closeAllConnections();
      server.closeAllConnections();
      await sockets.end();
    },
  };
}

const portOf = (server: Server) => (server.address() as AddressInfo).port;

function listen(server: Server, port: number, host: string): Promise<void> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
}
