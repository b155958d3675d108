import type { Room } from "livekit-client";
import type { PttStart } from "../../../bridge/groups/ptt";
import type { Call } from "../../../bridge/records/Call";
import type { User } from "../../../bridge/records/User";

/** What a call is about. */
export interface CallChat {
  kind: "dm" | "group" | "nebula";
  title: string;
  /** Without me. The partner alone in a direct chat. */
  people: readonly User[];
  nebula?: { constellationId: string; nebulaId: string };
  /** That of the nebula. Its call may go by the nebula's own id. */
  chatId?: string;
}

/** The call that this page is in, or is on its way into. */
export interface CurrentCall {
  /** Empty until the server has answered where the call of a voice nebula runs. */
  conversationId: string;
  chat: CallChat;
  /** None until the server has answered. */
  call: Call | null;
  /** Whether the camera is to go on when the room connects. */
  video: boolean;
  /**
   * "starting": the server is asked for a new call. "ringing": nobody has answered yet.
   * "connecting": on the way into a call that is there. "reconnecting": the line has dropped.
   */
  phase: "starting" | "ringing" | "connecting" | "connected" | "reconnecting";
  /** Of a device, of sharing or of push-to-talk. It stands until it is cleared. */
  problem: string | null;
  /** The partner's line has dropped, and the time to come back runs. */
  partnerAway: boolean;
}

export interface IncomingCallInfo {
  call: Call;
  caller: User;
  chat: CallChat;
}

/** A call that I am in from another device, or from this page before it was loaded again. */
export interface ElsewhereCall {
  call: Call;
  chat: CallChat;
}

/** Push-to-talk as the call shows it. */
export interface PttState {
  /** Of the key. */
  label: string;
  held: boolean;
  status: PttStart;
}

export interface CallState {
  current: CurrentCall | null;
  incoming: IncomingCallInfo | null;
  elsewhere: ElsewhereCall | null;
  /** Every active call, by its chat. */
  active: ReadonlyMap<string, Call>;
  /** Of the current call. It is here before it is connected. */
  room: Room | null;
  /**
   * Counts what changes inside the room, which stays the same object, and the rings that run out:
   * whatever is picked of them is looked at anew.
   */
  tick: number;
  ptt: PttState | null;
  /**
   * How a device will be, until it has followed: a camera takes its time, and the microphone waits for
   * the line.
   */
  switching: Partial<Devices>;
  /** My screen is shared, or about to be. */
  sharing: boolean;
  /** The browser plays no sound of the room until somebody presses something. */
  soundBlocked: boolean;
}

/** Which of them are on. */
export interface Devices {
  camera: boolean;
  microphone: boolean;
}

/** How a room has come to its end. */
export interface Drop {
  /** "moved": I have joined from another device. "ended": the room is closed, or closed to me. */
  how: "moved" | "ended" | "lost";
  /** As the media service calls it. */
  reason: string;
}

export interface ScreenChoice {
  /** Null in the web build, where the browser asks what to share. */
  sourceId: string | null;
  withSound: boolean;
}
