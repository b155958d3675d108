import type { Socket } from "socket.io";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { Message } from "../../../bridge/records/Message";
import type { SignupMode } from "../../../bridge/records/Registration";
import type { MediaServer } from "../../media/MediaServer";
import type { KeptCall } from "./calls/call";
import type { Upload } from "./chats/attachments";
import type { Chat } from "./chats/chat";
import { createClock, MINUTE_MS, SECOND_MS } from "./clock";
import type { Constellation } from "./constellations/constellation";
import type { Mail } from "./mail";
import type { Person } from "./people";
import type { Device } from "./presence";
import type { PauseBody } from "./service";
import type { Session } from "./sessions";
import type { TeamPost } from "./team";
import type { Challenge } from "./twoStep";
import type { KeptWatch } from "./watch/watch";

/**
 * What several modules know of one server; what only one does lies there, in its `perWorld`. Maps go
 * by id where nothing else is said.
 */
export const createWorld = () => ({
  clock: createClock(),
  people: new Map<string, Person>(),
  /** Where each is signed in just now: by socket, or by themselves for one without a window. */
  devices: new Map<Person, Map<Socket | Person, Device>>(),
  streams: [] as FriendLiveStream[],
  constellations: new Map<string, Constellation>(),

  chats: new Map<string, Chat>(),
  messages: new Map<string, Message>(),
  uploads: new Map<string, Upload>(),

  /** Those that are over, too. */
  calls: new Map<string, KeptCall>(),
  callSpans: {
    /** How long a call rings for each person. */
    ringMs: 30 * SECOND_MS,
    /** How long one person is left alone in a group's call. */
    aloneMs: 7 * MINUTE_MS,
    /** How long somebody whose line has dropped may take to come back. */
    awayMs: MINUTE_MS,
  },
  /** Null until somebody has needed it. */
  media: null as Promise<MediaServer> | null,
  /** By the call's id. */
  watches: new Map<string, KeptWatch>(),

  challenges: new Map<string, Challenge>(),
  /** By the digest of the token. */
  sessions: new Map<string, Session>(),
  /** The open sockets, each with the session that it came in on. */
  sockets: new Map<Socket, Session>(),
  mail: [] as Mail[],

  teamPost: { reports: [], replies: [], errorReports: [] } as TeamPost,
  signUp: { mode: "open" as SignupMode, inviteCodes: [] as string[] },
  signUpListeners: new Set<(person: Person) => void>(),
  pause: null as PauseBody | null,
});

export type World = ReturnType<typeof createWorld>;
