/*
 * Turns the loudness noted in audio packets into speaker signals, and tells only of changes: a
 * start when somebody is first heard, a stop once they have been quiet for PAUSE_MS. People can
 * also be set as speaking by hand, which lasts until they are set otherwise or stopped. Both ways
 * share one map, from which newcomers learn who is speaking already.
 */
import { type Extensions, RTP_EXTENSION_URI } from "werift";
import type { Member } from "./Member";
import type { Signal } from "./signals";

/** Of 127, which is as loud as can be. */
const LOUD = 85;
/** People pause between words. */
const PAUSE_MS = 700;

const signalOf = (member: Member, active: boolean): Signal => ({
  case: "speakersChanged",
  value: { speakers: [{ sid: member.sid, level: active ? 0.5 : 0, active }] },
});

/** Who is speaking in a room. It costs nothing while nobody is. */
export function createSpeakers(tellAll: (signal: Signal) => void) {
  // A timer means heard in packets, null means set by hand, and no entry means silent. The checks
  // below therefore tell null from undefined.
  const speaking = new Map<Member, NodeJS.Timeout | null>();

  function stop(member: Member): void {
    const pause = speaking.get(member);
    if (pause === undefined) return;
    if (pause) clearTimeout(pause);
    speaking.delete(member);
    tellAll(signalOf(member, false));
  }

  function start(member: Member, pause: NodeJS.Timeout | null): void {
    speaking.set(member, pause);
    tellAll(signalOf(member, true));
  }

  return {
    hear(member: Member, extensions: Extensions): void {
      const quietness: unknown = extensions[RTP_EXTENSION_URI.audioLevelIndication]?.level;
      // The header counts down from 0, the loudest, to 127: a level of 42 gives 85 and counts as
      // speech, 43 gives 84 and does not.
      if (typeof quietness !== "number" || 127 - quietness < LOUD) return;
      const pause = speaking.get(member);
      // Further sound only restarts the timer. Somebody set by hand has null and passes both
      // branches, so no timer will silence them.
      if (pause) pause.refresh();
      else if (pause === undefined)
        start(
          member,
          setTimeout(() => stop(member), PAUSE_MS),
        );
    },

    /** These of the people without a browser speak, until told otherwise. */
    set(seated: readonly Member[], identities: readonly string[]): void {
      for (const member of seated) {
        const speaks = identities.includes(member.identity);
        if (!speaks) stop(member);
        else if (!speaking.has(member)) start(member, null);
      }
    },

    stop,

    tellNewcomer(tell: (signal: Signal) => void): void {
      for (const member of speaking.keys()) tell(signalOf(member, true));
    },
  };
}
