// What the members of a constellation are doing.
import { useShallow } from "zustand/react/shallow";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { DAY_MS, MINUTE_MS } from "../../../foundation/time/zones";
import { playingFor } from "../../../people/basics/playingFor";
import { useConstellations } from "../../basics/details";
import { useHere } from "../../basics/here";
import { isTimedOut } from "../../basics/rights";

/** "5 min ago", "3 h ago", "yesterday" for 24 to 48 hours, "4 days ago". */
export function lastHere(time: string, now: number): string {
  const minutes = Math.max(1, Math.floor((now - Date.parse(time)) / MINUTE_MS));
  if (minutes < 60) return `${minutes} min ago`;
  if (minutes < 24 * 60) return `${Math.floor(minutes / 60)} h ago`;
  const days = Math.floor((minutes * MINUTE_MS) / DAY_MS);
  return days === 1 ? "yesterday" : `${days} days ago`;
}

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
    return lastSeenAt ? { text: `Last here ${lastHere(lastSeenAt, now)}` } : null;
  return hasRole ? { text: "Online" } : null;
}
