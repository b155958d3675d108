import type { Socket } from "socket.io";
import type { SignupMode } from "../../../bridge/records/Registration";
import type { Chat } from "./chats";
import type { Mail } from "./mail";
import type { Person } from "./people";
import type { QrSignIn } from "./qr";
import type { PauseBody, UpdateBody } from "./service";
import type { KeptSessions, Session } from "./sessions";
import type { Challenge } from "./twoStep";

/** All that one server knows. */
export interface World {
  people: Map<string, Person>;
  chats: Map<string, Chat>;
  challenges: Map<string, Challenge>;
  qrSignIns: Map<string, QrSignIn>;
  /** By the digest of the token; the maps above go by id. */
  sessions: Map<string, Session>;
  sessionKeeper: ((sessions: KeptSessions) => void) | null;
  /** The open sockets, each with the session that it came in on. */
  sockets: Map<Socket, Session>;
  mail: Mail[];
  mailListeners: Set<(mail: Mail) => void>;
  signUp: { mode: SignupMode; inviteCodes: string[] };
  pause: PauseBody | null;
  update: UpdateBody;
}

export const createWorld = (): World => ({
  people: new Map(),
  chats: new Map(),
  challenges: new Map(),
  qrSignIns: new Map(),
  sessions: new Map(),
  sessionKeeper: null,
  sockets: new Map(),
  mail: [],
  mailListeners: new Set(),
  signUp: { mode: "open", inviteCodes: [] },
  pause: null,
  update: { error: "update_required", minVersion: "0.0.0" },
});
