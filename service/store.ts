import type { AbsenceFacts, AbsenceRules } from './calendar/absences/absences';
import type { ConsoleLayoutFacts } from './calendar/console/layouts';
import type { MeetingFacts } from './calendar/meetings/meetings';
import type { RequirementFacts, ShiftFacts } from './calendar/shifts/shifts';
import type { TradeFacts } from './calendar/shifts/trades';
import type { GroupFacts, ListFacts } from './contacts/groups';
import type { AccountFacts } from './contacts/people';
import type { DocumentFacts } from './documents/documents';
import type { Institution } from './entities/people';
import type { StoredFile } from './files/files';
import type { Clock, Instant } from './frame/clock';
import { notFound } from './frame/failure';
import type { Channels } from './frame/sockets';
import type { ConversationFacts } from './messaging/chat/facts';
import type { MessageFolderFacts, SecureMessageFacts } from './messaging/communications/facts';
import type { Notice } from './notifications/notifications';
import type { Session } from './session/sessions';
import type { TicketFacts } from './support/tickets';
import type { Fault } from './testing/faults';
import type { LoggedRequest } from './testing/log';

/**
 * Records that share a range of ids. One range serves whatever stands in a calendar, and the requests about it: there
 * the client tells items apart by their ids alone.
 */
type IdKind =
  | 'calendar'
  | 'requirement'
  | 'file'
  | 'contactMethod'
  | 'license'
  | 'notice'
  | 'conversation'
  | 'message'
  | 'ticket'
  | 'secureMessage'
  | 'comment';

/** The running program around the store. */
export interface Host {
  channels: Channels;
  /** Where clients reach this service. */
  address: () => string;
  /** The origin of the application, when that isn't this service's own address. */
  application?: string;
  /** There is a password of its own: the controls for tests, which let anybody in, answer nobody. */
  guarded?: boolean;
  /** Puts a new store in place of this one. */
  startAgain: (now?: Instant) => void;
}

/**
 * All that is known about the hospital. Each fact stands here once; whatever the client asks for is a view of it.
 * A reset makes a new store.
 */
export class Store {
  readonly institutions: Institution[] = [];
  readonly groups: GroupFacts[] = [];
  readonly lists: ListFacts[] = [];
  readonly accounts = new Map<number, AccountFacts>();

  readonly requirements = new Map<number, RequirementFacts>();
  readonly shifts = new Map<number, ShiftFacts>();
  readonly trades = new Map<number, TradeFacts>();
  readonly absences = new Map<number, AbsenceFacts>();
  /** By the group; others know no absences. */
  readonly absenceRules = new Map<number, AbsenceRules>();
  readonly meetings = new Map<number, MeetingFacts>();
  readonly consoleLayouts: ConsoleLayoutFacts[] = [];

  readonly conversations = new Map<number, ConversationFacts>();
  /** In which conversation somebody is typing, by account. */
  readonly typists = new Map<number, number>();

  readonly secureMessages = new Map<number, SecureMessageFacts>();
  readonly messageFolders: MessageFolderFacts[] = [];

  readonly files = new Map<number, StoredFile>();
  readonly fileSecrets = new Map<string, StoredFile>();
  readonly documents: DocumentFacts[] = [];

  /** Of posts of the community: the account and the post. */
  readonly likes = new Set(['101 2']);

  /** The support service's own: tickets, the keys of accounts, and uploaded files that wait for their message. */
  readonly tickets: TicketFacts[] = [];
  readonly supportKeys = new Map<string, number>();
  readonly supportUploads = new Map<string, number>();

  notices: Notice[] = [];

  /** By token. */
  readonly sessions = new Map<string, Session>();

  private readonly lastIds = new Map<IdKind, number>();

  /** For tests: how coming requests misbehave, and those that have come. */
  readonly faults: Fault[] = [];
  /** What ends the wait of each request that is delayed now. */
  readonly delays = new Set<() => void>();
  readonly requests: LoggedRequest[] = [];

  readonly channels: Channels;

  constructor(
    readonly clock: Clock,
    readonly host: Host,
  ) {
    this.channels = host.channels;
  }

  /** The fixed records of the world have ids below 10,000. */
  newId(kind: IdKind): number {
    const id = (this.lastIds.get(kind) ?? 9_999) + 1;
    this.lastIds.set(kind, id);
    return id;
  }

  account(id: number): AccountFacts {
    const account = this.accounts.get(id);
    if (!account) throw notFound();
    return account;
  }

  group(id: number): GroupFacts {
    const group = this.groups.find((candidate) => candidate.id === id);
    if (!group) throw notFound();
    return group;
  }
}

/** Whose eyes an answer is made for: a request is one, and so is `{ store, me: receiver }` of a socket event. */
export interface Viewer {
  store: Store;
  me: AccountFacts;
}
