// An attack as it plays on a map: what moves, what flies, and the words that rise over its target.
import type { Hit } from "../../../../../bridge/records/tabletop/Combat";
import type { TokenBar } from "../../../../../bridge/records/tabletop/Token";
import { prefersLessMotion } from "../../../../foundation/motion/lessMotion";
import type { HitEffect } from "../../../basics/cues";
import type { Point } from "../../../basics/map/panZoom";
import { tokenCenter } from "../../../rules/map";
import type { MapViewInputs } from "../MapViewInputs";

const FRESH_MS = 4000;
const FLIGHT_MS = { melee: 170, ranged: 330, spell: 330 };
const HOLD_MS = 30;

export interface Shot {
  kind: "arrow" | "flame";
  from: Point;
  to: Point;
}

export interface Pop {
  /** After the attack has begun. */
  delay: number;
  text: string;
  color: string;
  isBig?: boolean;
}

export interface Blow {
  id: number;
  hit: Hit;
  /** For those who ask for less motion nothing flies, and nobody stirs. */
  isCalm: boolean;
  /** From its beginning until it lands. */
  travelMs: number;
  /** The middles of both. The attacker may be out of sight. */
  from: Point | null;
  to: Point;
  /** Where words rise from. */
  top: Point;
  /** What the target shows until then, by `performance.now()`. */
  held: { bars: (TokenBar | null)[]; until: number } | null;
}

type Inputs = Pick<MapViewInputs, "prevBars" | "tokens" | "scene">;

/** As it begins. None of one that is over, or whose target nobody sees. */
export function blowOf({ id, at, hit }: HitEffect, inputs: Inputs): Blow | null {
  const { prevBars, tokens, scene } = inputs;
  const find = (tokenId: string | null) => tokens.find((each) => each.id === tokenId);
  const [target, attacker] = [find(hit.targetTokenId), find(hit.attackerTokenId)];
  const now = performance.now();
  if (!target || now - at > FRESH_MS) return null;

  const isCalm = prefersLessMotion();
  const travelMs = isCalm ? 0 : FLIGHT_MS[hit.kind];
  const middleOf = (token: typeof target): Point => {
    const [x, y] = tokenCenter(token, scene.grid);
    return { x, y };
  };
  const to = middleOf(target);
  // News of its wound may have come with the blow, may follow it, or wait for the game master.
  const bars = prevBars.get(target.id) ?? target.bars;
  return {
    id,
    hit,
    isCalm,
    travelMs,
    from: attacker ? middleOf(attacker) : null,
    to,
    top: { x: to.x, y: target.y - 6 },
    held: hit.miss ? null : { bars, until: now + travelMs + HOLD_MS },
  };
}

export function shotOf({ hit: { kind, miss }, isCalm, from, to }: Blow): Shot | null {
  if (isCalm) return null;
  if (kind === "spell")
    return miss ? null : { kind: "flame", from: { x: to.x, y: to.y - 140 }, to };
  if (kind === "melee" || !from) return null;
  return { kind: "arrow", from, to: miss ? { x: to.x + 50, y: to.y - 40 } : to };
}

export function popsOf({ hit, travelMs: delay }: Blow): Pop[] {
  if (hit.miss) return [{ delay, text: "Miss", color: "#e5d6ca" }];
  const amount = hit.amountHidden ? "Hit!" : `−${hit.amount}`;
  const pops: Pop[] = [
    {
      delay,
      text: hit.crit ? `${amount} Critical!` : amount,
      color: hit.kind === "spell" ? "#ffd08a" : "#ff6b5a",
      isBig: hit.crit,
    },
  ];
  const later = delay + 1000;
  if (hit.defeated) pops.push({ delay: later, text: "Defeated", color: "#ef8a7a" });
  else if (hit.bloodied) pops.push({ delay: later, text: "Bloodied", color: "#ffb08a" });
  if (hit.concentrationDc !== null) {
    const text = `Concentration: DC ${hit.concentrationDc}`;
    pops.push({ delay: delay + 1800, text, color: "#cfa8ff" });
  }
  return pops;
}

type Motion = [PropertyIndexedKeyframes, KeyframeAnimationOptions];

const LUNGE = 26;

/** Of the attacker, toward the target and back. */
function lungeOf({ hit, isCalm, from, to }: Blow): Motion[] {
  if (isCalm || hit.kind !== "melee" || !from) return [];
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const share = LUNGE / Math.max(1, Math.hypot(dx, dy));
  const there = `${dx * share}px ${dy * share}px`;
  return [[{ translate: ["0 0", there, "0 0"] }, { duration: 340, easing: "ease-out" }]];
}

/** Of the target, once it is struck at. */
function reactionOf({ hit, isCalm, travelMs: delay }: Blow): Motion[] {
  if (hit.miss) {
    const dodge = { translate: ["0 0", "10px -6px", "0 0"], offset: [0, 0.4, 1] };
    return isCalm ? [] : [[dodge, { delay, duration: 400 }]];
  }
  if (isCalm) {
    const glow = [0, 14, 0].map((size) => `drop-shadow(0 0 ${size}px #ff3b2a)`);
    return [[{ filter: glow }, { duration: 900 }]];
  }
  const shake = ["0", "-7px", "6px", "-4px", "3px", "0"];
  const flash = ["brightness(2.2) saturate(0.3)", "brightness(1) saturate(1)"];
  return [
    [{ translate: shake }, { delay, duration: 380 }],
    [{ filter: flash }, { delay, duration: 450 }],
  ];
}

/** By the ids of the tokens. They add to where a token stands, and leave nothing on it. */
export const motionsOf = (blow: Blow): [tokenId: string | null, Motion[]][] => [
  [blow.hit.attackerTokenId, lungeOf(blow)],
  [blow.hit.targetTokenId, reactionOf(blow)],
];
