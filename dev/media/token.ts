// What the Nimbro server's stand-in gives people to enter a media room with.

export interface Seat {
  room: string;
  /** The id of the person, by which pages know them in the room. */
  identity: string;
  name: string;
}

export const tokenFor = ({ room, identity, name }: Seat) =>
  Buffer.from(JSON.stringify([room, identity, name])).toString("base64url");

export function readToken(token: string): Seat | null {
  try {
    const [room, identity, name] = JSON.parse(Buffer.from(token, "base64url").toString());
    const parts = [room, identity, name];
    return parts.every((part) => typeof part === "string") ? { room, identity, name } : null;
  } catch {
    return null;
  }
}
