import type { Seat } from "./token";

export interface MediaOptions {
  port?: number;
  /** Somebody has come, or come back. */
  onEntered?: (room: string, identity: string) => void;
  /** Somebody's line has ended, by their own doing or not, and none of theirs took its place. */
  onLeft?: (room: string, identity: string) => void;
}

/** What the stand-in for the Nimbro server, the journeys and the measures know of the media service. */
export interface MediaServer {
  /** As "ws://127.0.0.1:7880". */
  url: string;
  /** The identities of those in a room. */
  peopleIn(room: string): string[];
  /** Throws somebody out. */
  remove(room: string, identity: string): void;
  /** Turns somebody's microphone off. They can turn it on again. */
  mute(room: string, identity: string): void;
  /** Ends a room for everybody in it. */
  end(room: string): void;
  /** Cuts somebody's line, as a bad network does. They come back by themselves unless refused. */
  cut(room: string, identity: string): void;
  /** Sends somebody away as a failing server does: their client gives up at once. */
  drop(room: string, identity: string): void;
  /** Lets nobody of these in until told otherwise, as if they had no network. */
  refuse(identities: readonly string[]): void;
  /** Seats somebody who has no browser: with a microphone that is on, and no sound. */
  seat(seat: Seat): void;
  /** The same with a screen, which is always one picture, in place of the microphone. */
  seatWithScreen(seat: Seat): void;
  /** Whom the room's people are told to be speaking. Counts for those seated; others are heard. */
  speak(room: string, identities: readonly string[]): void;
  close(): Promise<void>;
}
