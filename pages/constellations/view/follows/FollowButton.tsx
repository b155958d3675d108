import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** Has the posts of an announcement nebula copied into a nebula of mine. */
export function FollowButton(_: { nebula: Nebula }) {
  return null;
}
