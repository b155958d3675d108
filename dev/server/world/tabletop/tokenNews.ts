// Who hears of a token that comes, changes or goes.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import type { World } from "../world";
import { type Campaign, type KeptScene, tellAll } from "./campaign";
import { sees, tokenFor } from "./sight";

/**
 * For whom it comes into sight it is new, and for whom it may have been in sight, where it stood or where
 * a drag has shown it, it is gone.
 */
export function tellOfToken(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  old: Token | null,
  next: Token | null,
): void {
  if (campaign.scene !== scene) return;
  const id = (next ?? old)?.id ?? "";
  const before = [old, scene.onTheWay.get(id)].filter((token) => token != null);
  tellAll(world, campaign, "campfire:token", (member) => {
    const maySee = (token: Token) => sees(campaign, scene, member, token);
    if (next && maySee(next)) return { op: "upsert", token: tokenFor(campaign, member, next) };
    return before.some(maySee) ? { op: "delete", tokenId: id } : null;
  });
}

/** Everybody who sees it hears of it. */
export function putToken(world: World, campaign: Campaign, scene: KeptScene, next: Token): void {
  const old = scene.tokens.get(next.id) ?? null;
  scene.tokens.set(next.id, next);
  tellOfToken(world, campaign, scene, old, next);
  scene.onTheWay.delete(next.id);
}
