// Hits whose damage waits for the game master.
import { randomUUID } from "node:crypto";
import type { PendingDamage } from "../../../../../bridge/records/tabletop/Combat";
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Campaign, findOwn, runs, tellAll } from "../campaign";
import { noteBlow } from "../hub/evening";
import { findToken } from "../tokens";
import { tellOfHit } from "./blows";
import { hurt } from "./health";

/**
 * Holds hits in the campaign's pending list until somebody who may decides on them. putBeforeGm
 * adds one, and takePending removes it again for both ways out: skipDamage drops it, applyPending
 * wounds the target. Each change of the list is told at once, but only to members who run the
 * campaign.
 */
const tellOfPending = (world: World, campaign: Campaign): void =>
  tellAll(world, campaign, "campfire:pending", (member) =>
    runs(campaign, member) ? { pending: campaign.pending } : null,
  );

export function putBeforeGm(
  world: World,
  campaign: Campaign,
  hit: Omit<PendingDamage, "id">,
): PendingDamage {
  const pending = { id: randomUUID(), ...hit };
  campaign.pending = [...campaign.pending, pending];
  tellOfPending(world, campaign);
  return pending;
}

/** Nobody decides about a hit twice. */
function takePending(world: World, me: Person, id: string): [Campaign, PendingDamage] {
  const [campaign, hit] = findOwn(world, me, "That hit isn't waiting anymore.", ({ pending }) =>
    pending.find((each) => each.id === id),
  );
  campaign.pending = campaign.pending.filter((each) => each !== hit);
  tellOfPending(world, campaign);
  return [campaign, hit];
}

/**
 * Taking it off the list is all: the target is neither wounded nor told of.
 */
export const skipDamage = (world: World, me: Person, id: string): void =>
  void takePending(world, me, id);

/** The blow itself has been seen: now it hurts. */
export function applyPending(world: World, me: Person, id: string, amount?: number): void {
  const [campaign, pending] = takePending(world, me, id);
  const [, scene, target] = findToken(world, me, pending.targetTokenId ?? "");
  const struck = { attacker: null, target, kind: "melee", crit: false, miss: false } as const;
  // A given amount replaces the rolled one, even when it is 0.
  const force = amount ?? pending.amount;
  // The stored crit matters here, as it doubles a failed death save, while `struck` is told
  // without it.
  const wound = hurt(world, campaign, scene, target, force, pending.crit);
  // The attacker may have left the scene since. It goes into the note of the blow, but the telling
  // names none.
  const attacker = scene.tokens.get(pending.attackerTokenId ?? "") ?? null;
  noteBlow(world, campaign, { ...struck, attacker, amount: force, wound });
  tellOfHit(world, campaign, scene, { ...struck, amount: force, wound });
}
