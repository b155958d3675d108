// What a stat block says of a creature in words.
import { capital } from "../../../foundation/text/capital";
import { crLabel } from "../../rules/numbers";
import type { CharacterSheet } from "../../rules/sheet";

/** "Small humanoid · neutral evil · Challenge 1/4 (50 XP)". */
export function subtitleOf({ size, alignment, monster }: CharacterSheet): string {
  const kind = `${capital(size)} ${monster ? monster.type : "creature"}`.trim();
  const challenge =
    monster && `Challenge ${crLabel(monster.cr)} (${monster.xp.toLocaleString("en-US")} XP)`;
  return [kind, monster?.alignment || alignment, challenge].filter(Boolean).join(" · ");
}

export const sensesText = (senses: string): string =>
  capital(senses.replaceAll(" ft.", " ft").replace(/passive perception/i, "passive Perception"));

const ATTACK = /^(Melee or Ranged|Melee|Ranged) (Weapon|Spell) Attack: [-+−]?\d+ to hit, /;

/** The buttons beside it show how well it hits. */
export const attackText = (text: string): string =>
  text
    .replace(
      ATTACK,
      (_, range: string, kind: string) =>
        `${range.replace(" or Ranged", " or ranged")} ${kind.toLowerCase()} attack, `,
    )
    .replace(/ ft\.(?=[,\s])/g, " ft");
