import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Clock, type Instant } from './frame/clock';
import { passSocketsToMetro, passToMetro } from './frame/metro';
import { servePreview } from './frame/preview';
import { createServiceServer } from './frame/server';
import { Sockets } from './frame/sockets';
import { type Host, Store } from './store';
import { endFaults } from './testing/faults';
import { buildWorld } from './world/build';
import { usualPassword } from './world/logins';

export interface Settings {
  /** 0 takes any free port. */
  port?: number;
  socketPort?: number;
  /** Without it only this machine is listened to. */
  host?: string;
  /** The folder of the built preview. */
  preview?: string;
  /** Of all accounts. */
  password?: string;
  /** The origin of an application that is served elsewhere: it alone may frame the login page. */
  application?: string;
  /** The address of a running bundler, which then serves the application in place of the built preview. */
  metro?: string;
  /** The moment at which the hospital starts, in place of the present. */
  now?: Instant;
}

export interface Service {
  port: number;
  socketPort: number;
  close: () => Promise<void>;
}

export async function startService(settings: Settings = {}): Promise<Service> {
  const { port = 0, socketPort = 0, host = '127.0.0.1', preview = 'dist', password = usualPassword, metro } = settings;
  let store: Store;
  const server = createServiceServer(() => store, metro ? passToMetro(metro) : servePreview(preview));
  const socketServer = createServer();
  const sockets = new Sockets(server, () => store);
  sockets.serveAlso(socketServer);
  if (metro) passSocketsToMetro(server, metro);

  const surroundings: Host = {
    channels: sockets,
    address: () => `http://localhost:${portOf(server)}`,
    application: settings.application,
    guarded: password !== usualPassword,
    startAgain: (now) => {
      store.clock.stop();
      endFaults(store);
      store = buildWorld(new Store(new Clock(now), surroundings), password);
      sockets.close();
    },
  };
  store = buildWorld(new Store(new Clock(settings.now), surroundings), password);

  const close = async () => {
    await Promise.all([sockets.end(), end(socketServer), end(server)]);
    store.clock.stop();
  };
  try {
    await listen(server, port, host);
    await listen(socketServer, socketPort, host);
  } catch (error) {
    await close();
    throw error;
  }
  return { port: portOf(server), socketPort: portOf(socketServer), close };
}

const portOf = (server: Server) => (server.address() as AddressInfo).port;

function listen(server: Server, port: number, host: string): Promise<void> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
}

function end(server: Server): Promise<void> {
  return new Promise((resolve) => {
    server.close(() => resolve());
    server.closeAllConnections();
  });
}
