// What the Nimbro server's stand-in gives people to enter a media room with.

export interface Seat {
  room: string;
  /** The id of the person, by which pages know them in the room. */
  identity: string;
  name: string;
  /** They hear and see, and give nothing. */
  onlyListens?: boolean;
  /** Nobody else hears of them. */
  hidden?: boolean;
}

export const tokenFor = (seat: Seat) => Buffer.from(JSON.stringify(seat)).toString("base64url");

export function readToken(token: string): Seat | null {
  try {
    const seat: Partial<Seat> = Object(JSON.parse(Buffer.from(token, "base64url").toString()));
    const { room, identity, name, onlyListens = false, hidden = false } = seat;
    if (!room || !identity || typeof name !== "string") return null;
    return { room, identity, name, onlyListens, hidden };
  } catch {
    return null;
  }
}
