import { expect, test } from "vitest";
import {
  aBackground,
  aClass,
  anItem,
  aSpecies,
  aSpell,
  aWizard,
  builderData,
} from "../../../../tests/rulesReference";
import { sheetSpellFrom } from "../../rules/spells";
import { type BuildState, newBuild, pickBackground, pickClass, pickSpecies } from "./buildState";
import { STEPS, workOut } from "./workOut";

const ITEMS = [anItem()];
const PLACED = { str: 0, dex: 1, con: 2, int: 3, wis: 4, cha: 5 };
const DONE: Partial<BuildState> = {
  speciesId: "elf",
  classId: "chef",
  backgroundId: "acolyte",
  assign: PLACED,
  skills: ["athletics", "perception"],
  name: "Tamsin",
};
/** Without a table of starting gear. */
const CHEF = aClass({ id: "chef" });
const DATA = builderData({ classes: [CHEF, aClass(), aWizard()] });

const openIn = (changes: Partial<BuildState>, data = DATA, items: typeof ITEMS | null = ITEMS) => {
  const { open, firstOpen } = workOut(data, { ...newBuild(1), ...DONE, ...changes }, items);
  return open
    .flatMap((what, at) => (what ? [`${STEPS[at]}: ${what}`] : []))
    .concat(firstOpen === null ? ["ready"] : []);
};

test("nothing is left to do once all is chosen", () => {
  expect(openIn({})).toEqual(["ready"]);
  expect(openIn({ speciesId: "", classId: "", backgroundId: "", assign: {}, name: " " })).toEqual([
    "Species: Pick a species.",
    "Class: Pick a class.",
    "Background: Pick a background.",
    "Ability scores: Set all six ability scores (and any ability score improvements).",
    "Skills: Pick a class first.",
    "Equipment: Pick a class first.",
    "Name and portrait: Give them a name.",
  ]);
});

test("a species, a class and a background may ask for more", () => {
  const asking = builderData({
    species: [
      aSpecies({
        subs: [{ id: "high", name: "High", traits: [] }],
        skillChoice: { from: ["arcana"] },
      }),
    ],
    classes: [CHEF],
    backgrounds: [aBackground({ abilities: ["str", "dex", "con"] })],
  });
  const choices = { level: 3, bonus: { str: 2 } };
  expect(openIn(choices, asking)).toEqual([
    "Species: Pick a subspecies or lineage.",
    "Class: Pick a subclass.",
    "Background: Place the background’s ability score bonuses.",
  ]);
  expect(openIn({ subId: "high" }, asking)[0]).toBe("Species: Pick the skill your species gives.");
});

test("scores: points may be left over, and each improvement is a feat or two points", () => {
  const scores = (changes: Partial<BuildState>) =>
    !openIn({ subclassId: "champion", ...changes }).some((line) => line.startsWith("Ability"));
  const points = { str: 15, dex: 15, con: 15, int: 8, wis: 8, cha: 8 };
  expect([
    scores({ method: "points" }),
    scores({ method: "points", points }),
    scores({ method: "points", points: { ...points, int: 9 } }),
    scores({ method: "roll" }),
    scores({ method: "roll", rolled: [9, 9, 9, 9, 9, 9] }),
    scores({ level: 4 }),
    scores({ level: 4, asi: [{ kind: "asi", plus: { str: 1, dex: 1 } }] }),
    scores({ level: 4, asi: [{ kind: "feat", featId: "" }] }),
  ]).toEqual([true, true, false, false, true, false, true, false]);
});

test("a table of gear waits for the items; without any, everybody takes what they like", () => {
  const fighter = { classId: "fighter" };
  expect([openIn(fighter, DATA, null), openIn(fighter), openIn(fighter, DATA, [])]).toEqual([
    ["Equipment: Loading your class’s gear…"],
    ["Equipment: Choose line 1 of your starting equipment."],
    ["ready"],
  ]);
});

test("a caster picks as many spells as the final scores allow", () => {
  const known = aWizard({ levels: aWizard().levels.map((row) => ({ ...row, cantrips: 2 })) });
  const data = builderData({ classes: [{ ...known, id: "chef" }] });
  const spells = (...levels: number[]) => ({
    skills: ["arcana", "history"] as BuildState["skills"],
    spells: levels.map((level) => sheetSpellFrom(aSpell({ level, damage: undefined }))),
  });
  expect([
    openIn(spells(0), data),
    openIn(spells(0, 0), data),
    openIn({ ...spells(0, 0, 1), assign: { ...PLACED, int: 5, cha: 3 } }, data),
  ]).toEqual([["Spells: Pick 1 more cantrip."], ["Spells: Pick 2 more spells."], ["ready"]]);
});

test("a choice takes back what belonged to the last one, and nothing else", () => {
  const build: BuildState = { ...newBuild(5), ...DONE, bonus: { wis: 1 }, hp: [7, 3] };
  const old = builderData({ species: [aSpecies(), aSpecies({ id: "dwarf" })] });
  const raises = builderData({ backgrounds: [aBackground({ abilities: ["str", "dex", "con"] })] });
  const bonusAfter = (data: typeof old, id: string) =>
    ({ ...build, ...pickSpecies(data, id)(build) }).bonus;
  expect([
    bonusAfter(old, "dwarf"),
    bonusAfter(old, "elf"),
    bonusAfter({ ...old, rules: "2024" }, "dwarf"),
    bonusAfter(raises, "dwarf"),
  ]).toEqual([{}, { wis: 1 }, { wis: 1 }, { wis: 1 }]);
  expect([
    pickClass(DATA, aClass())(build).hp,
    pickClass(DATA, aWizard())(build).hp,
    pickBackground(aBackground({ abilities: ["str", "dex", "con"] })).bonus,
    pickBackground(aBackground({ abilities: ["str", "dex"] })).bonus,
  ]).toEqual([undefined, "average", { str: 2, dex: 1 }, {}]);
});
