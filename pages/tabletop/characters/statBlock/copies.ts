// Brings creatures onto the map and copies of them into the campaign, from a stat block.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { cut } from "../../../foundation/text/cut";
import { CHARACTER_NAME_MAX, createCharacter } from "../../basics/actions/characters";
import type { Cf } from "../../basics/cf";
import type { usePlace } from "../../basics/placing/usePlace";
import { sizeCells } from "../../rules/numbers";
import { type Creature, fullHp, saveHp } from "./creature";

/** Another one, which belongs to the campaign. `tell` hears when it lacks the hit points that were rolled. */
async function copyOf(
  cf: Cf,
  { name, sheet, character, slug, rerolled }: Creature,
  tell: (message: string) => void,
  newName?: string,
): Promise<Character | null> {
  if (character) {
    const { portraitFileId } = character;
    return createCharacter(cf, {
      kind: "npc",
      name: newName ?? name,
      sheet: { ...character.sheet, hp: fullHp(sheet.hp.max) },
      ...(portraitFileId && { portraitFileId }),
    });
  }
  const copy = await createCharacter(cf, { kind: "npc", srdMonster: slug ?? undefined });
  if (copy && rerolled !== null) await saveHp(cf, copy.id, rerolled, tell);
  return copy;
}

export function editableCopy(cf: Cf, creature: Creature): Promise<Character | null> {
  const { name, character } = creature;
  const newName = character ? cut(`${name} (copy)`, CHARACTER_NAME_MAX) : undefined;
  return copyOf(cf, creature, cf.getState().say, newName);
}

function placedLine(name: string, count: number, hidden: boolean): string {
  if (count === 1) return `${name} is on the map${hidden ? " (hidden)" : ""}.`;
  return `${count} × ${name} on the map${hidden ? ", hidden from players" : ""}.`;
}

/** One after another: each finds its place beside the last. The first is the creature itself, where it is not there yet. */
export async function placeSome(
  cf: Cf,
  place: ReturnType<typeof usePlace>,
  creature: Creature,
  count: number,
  hidden: boolean,
): Promise<void> {
  const { t, tokenOf, say } = cf.getState();
  const sceneId = t.scene?.id;
  if (!sceneId) return say("Make a scene first.");
  const { name, sheet, character } = creature;
  const options = { cells: sizeCells(sheet.size), hidden, select: count === 1, sceneId };
  const itself = character && !tokenOf(character.id) ? character : null;
  let problem: string | null = null;
  const note = (message: string) => {
    problem = message;
  };

  let placed = 0;
  while (placed < count) {
    const next = (placed === 0 && itself) || (await copyOf(cf, creature, note));
    const picture = next?.portraitFileId;
    const token =
      next &&
      (await place({ characterId: next.id, ...(picture && { imageFileId: picture }) }, options));
    if (!token) {
      problem = cf.getState().message;
      break;
    }
    placed++;
  }
  // Whoever has gone on to another scene has been told so.
  if (placed === 0 || cf.getState().t.scene?.id !== sceneId) return;
  say([placedLine(name, placed, hidden), problem].filter(Boolean).join(" "));
}
