// What the members of a constellation are doing.
import { useShallow } from "zustand/react/shallow";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { playingFor } from "../../../people/basics/playingFor";
import { daysAgo } from "../../basics/ago";
import { useConstellations } from "../../basics/details";
import { useHere } from "../../basics/here";
import { isTimedOut } from "../../basics/rights";

/** In the voice of a nebula. */
interface Talking {
  nebulaId: string;
  /** Undefined for a nebula that I can't see. */
  nebula: string | undefined;
  isSharing: boolean;
  /** By a moderator. */
  isMuted: boolean;
}

/** Where somebody talks here, if they do. It changes when they come or go, not with each word. */
export function useTalking(userId: string): Talking | null {
  const { constellationId } = useHere();
  return useConstellations(
    useShallow((all) => {
      const { detail, voice = [] } = all.get(constellationId) ?? {};
      const found = voice.find(({ userIds }) => userIds.includes(userId));
      if (!found) return null;
      const { nebulaId, sharing, muted } = found;
      return {
        nebulaId,
        nebula: detail?.nebulas.find(({ id }) => id === nebulaId)?.name,
        isSharing: sharing.includes(userId),
        isMuted: muted.includes(userId),
      };
    }),
  );
}

interface Doing {
  text: string;
  /** What stands before it. */
  sign?: "voice" | "game";
}

/** The one thing most worth knowing. Somebody with a role is said to be online; of others one sees it. */
export function doingOf(
  member: Member,
  talking: Pick<Talking, "nebula" | "isSharing"> | null,
  hasRole: boolean,
  now: number,
): Doing | null {
  const { status, playing, activity, lastSeenAt } = member;
  if (isTimedOut(member, now)) return { text: "Timed out" };
  if (talking) {
    const { nebula = "voice", isSharing } = talking;
    return isSharing ? { text: `Streaming in ${nebula}` } : { text: `In ${nebula}`, sign: "voice" };
  }
  if (playing) return { text: `${playing.name} · ${playingFor(playing.since, now)}`, sign: "game" };
  if (activity) return { text: activity };
  if (status === "offline")
    return lastSeenAt ? { text: `Last here ${daysAgo(lastSeenAt, now)}` } : null;
  return hasRole ? { text: "Online" } : null;
}
