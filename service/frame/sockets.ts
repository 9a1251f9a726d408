/*
 * Carries events to browsers over socket.io and turns what they send back into joins, leaves and
 * presence. A connection gets its session during the handshake, before its handlers are set, and
 * later checks read the account from that session in socket.data. The other areas use it through
 * Channels: they send to a named room, take an account out of one, or cut connections. The store
 * comes as a function and is asked for anew at each use.
 */
import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { SocketEvents } from '../entities/events';
import { stopTyping } from '../messaging/chat/messages';
import { connected, disconnected } from '../session/presence';
import type { Session } from '../session/sessions';
import { mayJoin } from '../sockets/channels';
import type { Store } from '../store';
import { attempt } from './failure';

/**
 * Reaches the client as the answer to its event, if it asked for one.
 */
type Acknowledge = (answer: { ok: true } | { error: string }) => void;

/** What the areas know of the sockets: named channels that events are sent to. */
export interface Channels {
  send<Name extends keyof SocketEvents>(channel: string, event: Name, payload: SocketEvents[Name]): void;
  /** Takes an account off a channel that it may no longer hear. */
  remove(accountId: number, channel: string): void;
  /** Whether the account has any connection, or one that has joined the channel. */
  hears(accountId: number, channel?: string): boolean;
  closeSession(session: Session): void;
  /** Cuts the connections of one account, or of all. */
  close(accountId?: number): void;
}

interface Connection {
  session: Session;
}

export class Sockets implements Channels {
  private readonly io: Server;

  constructor(
    server: HttpServer,
    private readonly store: () => Store,
  ) {
    this.io = new Server(server, { cors: { origin: '*' }, serveClient: false });
    // Runs before "connection", so a socket that gets its handlers already has a session, on which
    // accountOf() relies.
    this.io.use((socket, next) => {
      const { token, accountId } = socket.handshake.auth;
      const session = store().sessions.get(token);
      if (!session || session.accountId !== accountId) return next(new Error('unauthorized'));
      socket.data = { session } satisfies Connection;
      next();
    });
    this.io.on('connection', (socket) => this.connected(socket));
  }

  /** Lets a second server carry the same connections. */
  serveAlso(server: HttpServer): void {
    // Both listeners hand over to the one engine, so clients of the second server share rooms and
    // events with those of the first.
    server.on('request', (request, response) => this.io.engine.handleRequest(request as never, response));
    server.on('upgrade', (request, socket, head) =>
      this.io.engine.handleUpgrade(request as never, socket as never, head),
    );
  }

  private connected(socket: Socket): void {
    /** Nothing that one client sends or does ends the service for the others. */
    const on = (event: string, action: (content: never, acknowledge: Acknowledge) => void) =>
      socket.on(event, (content, waiting) => {
        // An event sent without a callback has no function here, and its answer is dropped.
        const acknowledge: Acknowledge = (answer) => typeof waiting === 'function' && waiting(answer);
        attempt(event, () => action(content as never, acknowledge));
      });
    connected(this.store(), accountOf(socket));
    // By now socket.io has taken the socket out of its rooms and its list, so hears() no longer
    // counts it.
    on('disconnect', () => {
      stopTyping(this.store(), accountOf(socket));
      disconnected(this.store(), accountOf(socket));
    });
    // A client with a new token keeps its connection and rooms. Only the session is replaced, so
    // closeSession() then goes by the new one; the account can't change.
    on('authenticate', (body: { token?: string }, acknowledge) => {
      const session = this.store().sessions.get(body?.token ?? '');
      if (!session || session.accountId !== accountOf(socket)) {
        acknowledge({ error: 'unauthorized' });
        socket.disconnect(true);
        return;
      }
      socket.data = { session } satisfies Connection;
      acknowledge({ ok: true });
    });
    on('join', (channel: string, acknowledge) => {
      // The right is checked only on joining: who loses it later stays in the room until remove()
      // takes them out or they leave.
      if (!mayJoin(this.store(), accountOf(socket), channel)) return acknowledge({ error: 'forbidden' });
      socket.join(channel);
      acknowledge({ ok: true });
    });
    on('leave', (channel: string, acknowledge) => {
      socket.leave(channel);
      acknowledge({ ok: true });
    });
  }

  /**
   * The channel goes along as a last argument, so that a client in several rooms can tell by which
   * one the event came.
   */
  send(channel: string, event: string, payload: unknown): void {
    // Most of what happens has no listener, above all while the hospital's past is made.
    if (this.io.of('/').adapter.rooms.has(channel)) this.io.to(channel).emit(event, payload, channel);
  }

  remove(accountId: number, channel: string): void {
    for (const socket of this.all()) if (accountOf(socket) === accountId) socket.leave(channel);
  }

  hears(accountId: number, channel?: string): boolean {
    return this.all().some((socket) => accountOf(socket) === accountId && (!channel || socket.rooms.has(channel)));
  }

  closeSession(session: Session): void {
    // Compares the session object itself, so other sessions of the same account stay connected.
    for (const socket of this.all()) if ((socket.data as Connection).session === session) socket.disconnect(true);
  }

  close(accountId?: number): void {
    for (const socket of this.all()) {
      if (accountId === undefined || accountOf(socket) === accountId) socket.disconnect(true);
    }
  }

  /**
   * Also closes the HTTP server given to the constructor, but not one added by serveAlso().
   */
  async end(): Promise<void> {
    await this.io.close();
  }

  private all(): Socket[] {
    // A copy, because disconnecting takes sockets out of the map while the callers still loop.
    return [...this.io.of('/').sockets.values()];
  }
}

const accountOf = (socket: Socket) => (socket.data as Connection).session.accountId;
