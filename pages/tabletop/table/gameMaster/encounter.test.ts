import { expect, test } from "vitest";
import type { Fighter } from "../../../../bridge/records/tabletop/Combat";
import { aCharacter, aToken, idOf } from "../../../../tests/tabletopRecords";
import { kindsOf, legendsIn, monstersOn, partyLevels } from "./encounter";

const aMonster = (id: number, name: string, monster: object | null) =>
  aCharacter({ id: idOf(id), kind: "npc", name, ownerId: null, sheet: { monster } });

const legendary = [{ name: "Tail", text: "" }];
const characters = [
  aMonster(1, "Goblin", { cr: 0.25 }),
  aMonster(2, "Goblin", { cr: 0.5, xp: 80 }),
  aMonster(3, "Old Marrow", null),
  aMonster(4, "Dragon", { cr: 24, legendary }),
  aCharacter({ id: idOf(5), sheet: { classes: [{ name: "Bard", level: 3 }] } }),
  aCharacter({ id: idOf(6) }),
];
const standingFor = (id: number, layer: "tokens" | "gm" | "map" = "tokens") =>
  aToken({ id: idOf(10 + id), characterId: idOf(id), layer });

test("each token of a monster counts, hidden ones too, but no part of the map", () => {
  const tokens = [
    ...[standingFor(4), standingFor(1), standingFor(1), standingFor(2, "gm")],
    ...[standingFor(1, "map"), standingFor(3), standingFor(5), aToken()],
  ];
  expect(kindsOf(monstersOn({ tokens, characters }))).toEqual([
    { name: "Dragon", count: 1, cr: 24, xp: 62_000 },
    { name: "Goblin", count: 3, cr: 0.5, xp: 180 },
  ]);
  expect(partyLevels({ characters })).toEqual([3, 1]);
});

test("legends act only in a fight that they are in", () => {
  const scene = { tokens: [standingFor(1), standingFor(4)], characters };
  const inFight = (...ids: number[]) => {
    const entries = ids.map((id) => ({ tokenId: idOf(10 + id) }) as Fighter);
    return legendsIn({
      ...scene,
      combat: { entries, turn: 0, current: null, round: 1, rolling: false },
    });
  };
  expect([legendsIn({ ...scene, combat: null }), inFight(1), inFight(1, 4)]).toEqual([
    [],
    [],
    [idOf(14)],
  ]);
});
