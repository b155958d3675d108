import type { Socket } from "socket.io";
import type { ConnectedApp } from "../../../bridge/records/ConnectedApp";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { LinkedSite } from "../../../bridge/records/LinkedAccount";
import type { Message } from "../../../bridge/records/Message";
import type { Announcement } from "../../../bridge/records/Notice";
import type { FoundGame } from "../../../bridge/records/PlayedGame";
import type { SignupMode } from "../../../bridge/records/Registration";
import type { MediaServer } from "../../media/MediaServer";
import type { Broadcast } from "./broadcasts";
import type { KeptCall } from "./calls/call";
import type { Upload } from "./chats/attachments";
import type { Chat } from "./chats/chat";
import type { Scheduled } from "./chats/scheduled";
import type { OwnSticker } from "./chats/stickers";
import { createClock, MINUTE_MS, SECOND_MS } from "./clock";
import type { Constellation } from "./constellations";
import type { GameCode, KeptGameLink } from "./gameLinks";
import type { Mail } from "./mail";
import type { Person } from "./people";
import type { Device } from "./presence";
import type { QrSignIn } from "./qr";
import type { PauseBody, UpdateBody } from "./service";
import type { Ear, KeptSessions, Session } from "./sessions";
import type { Hang } from "./social";
import type { TeamPost } from "./team";
import type { Challenge } from "./twoStep";
import type { TwoStepSetup } from "./twoStepSetup";
import type { Video } from "./watch/videos";
import type { KeptWatch } from "./watch/watch";

/** All that one server knows. Maps go by id where nothing else is said. */
export const createWorld = () => ({
  clock: createClock(),
  people: new Map<string, Person>(),
  /** Where people are signed in just now: by socket, or by person for one without a window. */
  devices: new Map<Socket | Person, Device>(),
  hangs: new Map<Person, Hang>(),
  /** How many days two friends have to write until they have a glow. */
  firstGlow: 2,
  streams: [] as FriendLiveStream[],
  /** The games that a search finds, by their keys. */
  knownGames: new Map<string, FoundGame>(),
  constellations: new Map<string, Constellation>(),

  chats: new Map<string, Chat>(),
  messages: new Map<string, Message>(),
  uploads: new Map<string, Upload>(),
  stickers: new Map<string, OwnSticker>(),
  scheduled: new Map<string, Scheduled>(),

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
  /** Those that tests spoke of, by site and id. A text is what its links are refused with. */
  videos: new Map<string, Video | string>(),
  /** By the broadcaster. */
  broadcasts: new Map<Person, Broadcast>(),

  /** The apps that each person signed in to with their account. */
  connectedApps: new Map<Person, ConnectedApp[]>(),
  /** By the code itself. */
  gameCodes: new Map<string, GameCode>(),
  gameLinks: new Map<string, KeptGameLink>(),

  challenges: new Map<string, Challenge>(),
  twoStepSetups: new Map<Person, TwoStepSetup>(),
  /** By the tickets of the pages on which people sign in to another site. */
  linkSignIns: new Map<string, { person: Person; site: LinkedSite }>(),
  qrSignIns: new Map<string, QrSignIn>(),
  /** By the digest of the token. */
  sessions: new Map<string, Session>(),
  sessionKeeper: null as ((sessions: KeptSessions) => void) | null,
  /** The open sockets, each with the session that it came in on. */
  sockets: new Map<Socket, Session>(),
  /** What people without a window do about what they are told of. */
  ears: new Map<Person, Ear>(),
  mail: [] as Mail[],
  mailListeners: new Set<(mail: Mail) => void>(),

  teamPost: { reports: [], replies: [], errorReports: [] } as TeamPost,
  announcement: null as Announcement | null,
  signUp: { mode: "open" as SignupMode, inviteCodes: [] as string[] },
  signUpListeners: new Set<(person: Person) => void>(),
  pause: null as PauseBody | null,
  update: { error: "update_required", minVersion: "0.0.0" } as UpdateBody,
});

export type World = ReturnType<typeof createWorld>;
