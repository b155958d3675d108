// The hit points of a character and the first bar of its tokens are one and the same thing.
import type { Person } from "../people";
import type { World } from "../world";
import { type Campaign, type KeptCharacter, tellAll } from "./campaign";
import { sees, tokenFor } from "./sight";

/** All tokens of a character have them too, on every scene. */
export function showHitPoints(
  world: World,
  campaign: Campaign,
  { id, sheet }: Pick<KeptCharacter, "id" | "sheet">,
): void {
  const { current: value, max } = sheet.hp;
  for (const scene of campaign.scenes) {
    for (const token of scene.tokens.values()) {
      const [bar, ...others] = token.bars;
      if (token.characterId !== id || !bar || (bar.value === value && bar.max === max)) continue;
      const next = { ...token, bars: [{ ...bar, value, max }, ...others] };
      scene.tokens.set(token.id, next);
      const newsFor = (member: Person) =>
        sees(campaign, scene, member, next)
          ? { op: "upsert", token: tokenFor(campaign, member, next) }
          : null;
      if (scene === campaign.scene) tellAll(world, campaign, "campfire:token", newsFor);
    }
  }
}
