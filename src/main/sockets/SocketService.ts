import { io, type Socket } from 'socket.io-client';
import type { Json } from '../../models/record';
import { warnMessage } from '../reporting/errorReporter';
import { getSocketBaseUrl } from '../rest/environment';

/** The channel names what an event is about where the payload doesn't. */
type Handler = (payload: Json, channel?: string) => void;

/** Among the handlers the name of our own event: the connection stands again. */
const RETURNED = 'connection returned';

/** A first connection that takes no longer, in milliseconds, stands before anything has happened. */
const QUICK = 1000;

/** A channel that was joined. The context says who still needs it. */
export class Channel {
  constructor(readonly contextName: string) {}

  /** The channel in another context, to be put back into `channels`. */
  setContext(contextName: string) {
    return new Channel(contextName);
  }
}

/**
 * The connection on which the service tells what happens, in channels that are joined by name. What is joined and who
 * listens outlives a pause and a lost connection; events of the time between are not repeated.
 */
class Sockets {
  private socket?: Socket;
  private token = '';
  private accountId?: number;
  /** Those who wait to be let into a channel. */
  private waiting: { name: string; answer: (joined: boolean) => void }[] = [];
  private handlers: { event: string; handler: Handler; contextName: string }[] = [];

  /** Joined channels by name, those included that wait for the connection. */
  readonly channels = new Map<string, Channel>();

  /** Connects the account; false when it is connected already. */
  initialise(token: string, accountId: number) {
    const address = getSocketBaseUrl();
    if (!address) throw new Error('The address of the sockets is not known');
    if (this.socket && this.accountId === accountId) {
      if (this.token !== token) this.updateAuthentication(token);
      this.resume();
      return false;
    }
    if (this.socket) this.disconnectSocketFromNamespace();

    this.token = token;
    this.accountId = accountId;
    // Asked again at each connection, which may come after the token was renewed.
    const socket = io(address, { auth: (answer) => answer({ token: this.token, accountId }) });
    this.socket = socket;
    const begin = Date.now();
    let wasConnected = false;
    socket.on('connect', async () => {
      const isReturn = wasConnected;
      wasConnected = true;
      // Only then does no event fall between what is loaded and what is told.
      await Promise.all([...this.channels.keys()].map((name) => this.join(name)));
      if (isReturn || Date.now() - begin > QUICK) this.tell(RETURNED);
    });
    socket.on('disconnect', (reason) => {
      // After any other reason Socket.IO comes back by itself.
      if (reason === 'io server disconnect') socket.connect();
    });
    socket.on('connect_error', ({ message }) => {
      // A connection that was lost is tried again; one that the service refuses isn't, until the next resume.
      if (socket.active || socket !== this.socket) return;
      warnMessage(`Sockets: ${message}`);
      this.refuseWaiting();
    });
    socket.onAny((event: string, payload: Json, channel: string) => this.tell(event, payload, channel));
    return true;
  }

  /** The open connection and its channels go on under a renewed token. */
  updateAuthentication(token: string) {
    this.token = token;
    if (this.socket?.connected) this.socket.emit('authenticate', { token });
  }

  pause() {
    this.socket?.disconnect();
  }

  resume() {
    this.socket?.connect();
  }

  /** Ends the connection and forgets its channels and handlers. */
  disconnectSocketFromNamespace() {
    this.socket?.disconnect();
    this.socket = undefined;
    this.handlers = [];
    this.channels.clear();
    this.refuseWaiting();
  }

  /** Completes when the service has answered, with whether it let the account in. Never fails. */
  joinChannel(name: string, contextName: string) {
    this.channels.set(name, new Channel(contextName));
    return new Promise<boolean>((answer) => {
      this.waiting.push({ name, answer });
      if (this.socket?.connected) this.join(name);
    });
  }

  leaveChannel(name: string) {
    this.channels.delete(name);
    this.answer(name, false);
    if (this.socket?.connected) this.socket.emit('leave', name);
  }

  leaveAllChannelsOfContext(contextName: string) {
    for (const [name, channel] of this.channels) if (channel.contextName === contextName) this.leaveChannel(name);
  }

  /** Calls the handler with each event of that name, whichever channel brings it. Gives the removal of the handler. */
  onEvent(event: string, handler: Handler, contextName: string) {
    const entry = { event, handler, contextName };
    this.handlers.push(entry);
    return () => {
      this.handlers = this.handlers.filter((other) => other !== entry);
    };
  }

  /**
   * Calls back each time a lost or paused connection stands again and its channels are joined, and when the first one comes
   * late: what has happened meanwhile isn't told, it has to be loaded. Gives the removal of the handler.
   */
  onReturn(reload: () => void, contextName: string) {
    return this.onEvent(RETURNED, reload, contextName);
  }

  offEvent(event: string) {
    this.handlers = this.handlers.filter((entry) => entry.event !== event);
  }

  offEventsOfContext(contextName: string) {
    this.handlers = this.handlers.filter((entry) => entry.contextName !== contextName);
  }

  private tell(event: string, payload?: Json, channel?: string) {
    for (const entry of this.handlers.filter((other) => other.event === event)) {
      try {
        entry.handler(payload, channel);
      } catch (failure) {
        // What one handler can't read must not keep the event from the others.
        warnMessage(failure);
      }
    }
  }

  /** Completes when the service has answered; never, when the connection is lost before. */
  private join(name: string) {
    return new Promise<void>((answered) => {
      this.socket?.emit('join', name, ({ error }: { error?: string }) => {
        if (error) {
          warnMessage(`Socket channel ${name}: ${error}`);
          this.channels.delete(name);
        }
        this.answer(name, !error);
        answered();
      });
    });
  }

  private refuseWaiting() {
    for (const { answer } of this.waiting.splice(0)) answer(false);
  }

  private answer(name: string, joined: boolean) {
    const answered = this.waiting.filter((entry) => entry.name === name);
    this.waiting = this.waiting.filter((entry) => entry.name !== name);
    for (const { answer } of answered) answer(joined);
  }
}

export const SocketService = new Sockets();
