// Makes the sheet of a new character from what its player has chosen.
import { finalScores } from "./abilityScores";
import { armorClassFromItems, wearBestArmor } from "./armor";
import { attacksFromItem } from "./attacks";
import { type BuildChoices, pickFrom } from "./choices";
import { coinsOf } from "./coins";
import { asFeat, featureList, featuresAt, subclassFeatures } from "./features";
import { hitPointsFor, toughness } from "./hitPoints";
import { inventoryFromItem } from "./items";
import { blankSheet, normalizeSheet } from "./normalizeSheet";
import { abilityMod, levelWithin } from "./numbers";
import type { SrdBuilderData, SrdFeat, SrdItem } from "./reference";
import { type CharacterSheet, SHEET_LIMITS, type SheetAttack, type SheetItem } from "./sheet";
import { unspent } from "./spellSlots";
import type { AbilityScores } from "./vocabulary";

/**
 * Items past the sixtieth are dropped, together with the attacks they would give.
 */
const EQUIPMENT_MAX = 60;

/** "Elf: High" is a High one among elves. */
export const withoutPrefix = (name: string): string => name.replace(/^.*?: /, "");

interface Gear {
  inventory: SheetItem[];
  attacks: SheetAttack[];
}

/**
 * The place in the list makes the ids: the third item is i2, its attack a2 and, when it can also
 * be held in both hands, a2-2h.
 */
function gearFrom(equipment: readonly SrdItem[], scores: AbilityScores): Gear {
  const packed = equipment.slice(0, EQUIPMENT_MAX).map((item, at) => {
    const attacks = attacksFromItem(item, scores, `a${at}`);
    const entry = inventoryFromItem(item, `i${at}`);
    // An entry links to the first attack only; an item that gives none stays without a link.
    const [attack] = attacks;
    return { attacks, entry: attack ? { ...entry, attackId: attack.id } : entry };
  });
  const inventory = packed.map(({ entry }) => entry);
  // Changes the entries themselves, taking equipped off the weaker ones. It has to run before the
  // armor class is counted, or a second shield would add its bonus too.
  wearBestArmor(inventory, abilityMod(scores.dex));
  return { inventory, attacks: packed.flatMap(({ attacks }) => attacks) };
}

/** Blank without a class. What names nothing that there is counts as not chosen. */
export function buildSheet(
  data: SrdBuilderData,
  choices: BuildChoices,
  feats: readonly SrdFeat[] = data.feats,
): CharacterSheet {
  const blank = blankSheet();
  const { species, sub, cls, bg } = pickFrom(data, choices);
  if (!cls) return blank;

  // A fraction is cut off first, so 4.9 counts as 4.
  const level = levelWithin(Math.floor(choices.level));
  const scores = finalScores(data, choices);
  const conMod = abilityMod(scores.con);
  const rows = cls.levels.filter((row) => row.level <= level);
  // Gives the spell slots further down, so the class table has to run from low levels to high.
  const top = rows.at(-1);
  // Looked up whatever the level is. The sheet names it only from subclassLevel on, while build
  // keeps its id even before that.
  const subclass = cls.subclasses.find(({ id }) => id === choices.subclassId) ?? null;
  // Score raises, and feats that the list lacks, turn into an empty array here, which flatMap
  // removes.
  const taken = choices.asi.flatMap(
    (choice) => feats.find(({ id }) => choice.kind === "feat" && id === choice.featId) ?? [],
  );
  const { name, hitDie, caster, spellAbility } = cls;
  const max = hitPointsFor(cls, level, conMod, choices.hp, toughness(species, sub));
  // A subspecies that states its own value wins, even with 0, and then no senses are written.
  const darkvision = sub?.darkvision ?? species?.darkvision ?? 0;
  const { inventory, attacks } = gearFrom(choices.equipment, scores);
  // At most one armor is still worn by now. Its name becomes the note on the armor class.
  const armor = inventory.find((item) => item.equipped && item.armor);
  // The gold of the background is added to gp alone: 15 beside a choice of 12.35 makes 27 gp, 3 sp
  // and 5 cp.
  const { gp, sp, cp } = coinsOf(choices.gold);

  // Starts from the blank sheet, whose senses and spellcasting stay unless there is darkvision or
  // a class that casts. A skill from several sources is a single key, so it stays at 1 instead of
  // adding up.
  const sheet: CharacterSheet = {
    ...blank,
    rules: data.rules,
    race: [species?.name, sub && `(${withoutPrefix(sub.name)})`].filter(Boolean).join(" "),
    background: bg?.name ?? "",
    alignment: choices.alignment,
    size: choices.size ?? species?.size ?? "medium",
    abilities: scores,
    classes: [
      {
        name,
        level,
        hitDie,
        caster,
        ...(subclass && level >= cls.subclassLevel && { subclass: subclass.name }),
      },
    ],
    saves: Object.fromEntries(cls.saves.map((ability) => [ability, true])),
    skills: Object.fromEntries(
      [choices.skills, bg?.skills, species?.skills].flatMap((skills) =>
        (skills ?? []).map((skill) => [skill, 1]),
      ),
    ),
    speed: sub?.speed ?? species?.speed ?? blank.speed,
    ...(darkvision > 0 && { senses: `Darkvision ${darkvision} ft` }),
    resist: [...(species?.resist ?? []), ...(sub?.resist ?? [])],
    hp: { current: max, max, temp: 0 },
    hitDice: [{ die: hitDie, max: level, used: 0 }],
    ...(spellAbility &&
      top && {
        spellcasting: {
          ...unspent(top),
          ability: spellAbility,
          spells: choices.spells.slice(0, SHEET_LIMITS.spells),
        },
      }),
    features: [
      ...featureList([...(species?.traits ?? []), ...(sub?.traits ?? [])], "s"),
      ...featureList([bg?.feature ?? [], bg?.feat ? asFeat(bg.feat) : []].flat(), "b"),
      ...featureList(
        rows.flatMap((row) => featuresAt(row, name)),
        "c",
      ),
      ...featureList(
        subclassFeatures(subclass, (at) => at <= level),
        "u",
      ),
      ...featureList(taken.map(asFeat), "f"),
    ],
    inventory,
    attacks,
    coins: { cp, sp, ep: 0, gp: (bg?.gold ?? 0) + gp, pp: 0 },
    build: {
      species: choices.speciesId,
      sub: choices.subId ?? undefined,
      background: choices.backgroundId,
      classId: choices.classId,
      subclass: subclass?.id,
      feats: taken.map(({ id }) => id),
    },
  };
  // Null means that nothing worn has a say. Then 10 and the dexterity modifier apply: dexterity 14
  // gives 12.
  const ac = armorClassFromItems(sheet) ?? 10 + abilityMod(scores.dex);
  return normalizeSheet({ ...sheet, ac, acNote: armor?.name });
}
