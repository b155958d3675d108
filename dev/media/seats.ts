/*
 * Makes members out of seats, either bare or with a microphone that is already on, and numbers
 * them and their tracks.
 */
import { TrackInfo, TrackSource, TrackType } from "@livekit/protocol";
import type { Member } from "./Member";
import type { Seat } from "./token";

/**
 * Shared by both kinds, so no number comes twice in a process: a first member "PA_1" may have the
 * track "TR_2".
 */
let count = 0;

export function nextSid(kind: "PA" | "TR"): string {
  count += 1;
  return `${kind}_${count}`;
}

/** Whom nobody hears of gives nothing either. */
export const seatAt = ({ room: _, ...seat }: Seat): Member => ({
  ...seat,
  onlyListens: seat.onlyListens || seat.hidden,
  sid: nextSid("PA"),
  joinedAt: BigInt(Math.floor(Date.now() / 1000)),
  published: new Map(),
});

/** Somebody without a browser, whose microphone is on. */
export function seatWithMicrophone(seat: Seat): Member {
  const member = seatAt(seat);
  const sid = nextSid("TR");
  const info = new TrackInfo({ sid, type: TrackType.AUDIO, source: TrackSource.MICROPHONE });
  // On from the start, as no source will ever come to turn it on.
  member.published.set(sid, { info, cid: "", isOn: true, views: new Map() });
  return member;
}
