import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aRoll, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { GroupBar } from "./GroupBar";

const [NIB, SNUFF, RUG] = [idOf(1), idOf(2), idOf(3)];

async function open(changes: Partial<Token> = {}) {
  const { end } = signIn();
  const character = aCharacter({ sheet: { abilities: { wis: 8 } } });
  const tokens = [
    aToken({ id: NIB, name: "Nib", characterId: character.id, ...changes }),
    aToken({ id: SNUFF, name: "Snuff" }),
    aToken({ id: RUG, name: "Rug", layer: "map" }),
  ];
  const known = { myRole: "gm" as const, tokens, characters: [character] };
  const table = await openAtTable(<GroupBar />, aTable(known));
  await settle(() => table.cf.setState({ multi: [SNUFF, NIB, RUG] }));
  return { ...table, end, tokens };
}

const choose = (label: string, name: string) => {
  const select = screen.getByRole<HTMLSelectElement>("combobox", { name: label });
  const value = [...select.options].find(({ textContent }) => textContent === name)?.value;
  return settle(() => fireEvent.change(select, { target: { value } }));
};

/** Whom each request was about, and what it said. */
const sent = () =>
  host
    .calls("campfire.request")
    .filter(([method, path]) => method !== "GET" && !String(path).endsWith("presence"))
    .map(([, path, body]) => [String(path).split("/").slice(3).join("/"), body]);

test("one after the other is hit, as far as the first that fails", async () => {
  const { cf } = await open();
  const answer = host.holds("campfire.request");
  await press("Damage all");
  expect(sent()).toEqual([[`${SNUFF}/damage`, { amount: 5 }]]);
  host.answers("campfire.request", { ...NOT_REACHED, message: "" });
  await answer(ok(undefined));
  expect(sent().slice(1)).toEqual([[`${NIB}/damage`, { amount: 5 }]]);
  expect(cf.getState().message).toBe("That didn’t work.");
});

test("a condition is added to what each suffers from when its turn has come", async () => {
  const { tokens, tells } = await open({ conditions: ["prone"], conditionTimers: { prone: 1 } });
  await choose("Add a condition", "Stunned");
  await choose("For how long", "3 rounds");
  const answer = host.holds("campfire.request");
  await press("Add");
  const nib = { ...tokens[0], conditions: ["charmed"], conditionTimers: {} };
  await tells("campfire:token", { op: "upsert", token: nib });
  // The last one has gone meanwhile.
  await tells("campfire:token", { op: "delete", tokenId: RUG });
  await answer(ok(tokens[1]));
  const conditionTimers = { stunned: 3 };
  expect(sent()).toEqual([
    [SNUFF, { conditions: ["stunned"], conditionTimers }],
    [NIB, { conditions: ["charmed", "stunned"], conditionTimers }],
  ]);
});

test("a part of the map is hidden from nobody", async () => {
  const { tokens } = await open();
  host.answers("campfire.request", ok(tokens[0]));
  await press("Hide");
  expect(sent()).toEqual([SNUFF, NIB].map((id) => [id, { layer: "gm" }]));
});

test("each rolls a save with a bonus of its own, and none for the next person", async () => {
  const { end } = await open();
  host.answers("campfire.request", ok(aRoll()));
  await choose("Roll a save for each", "Wisdom");
  const rolls = () => sent().map(([, body]) => body);
  expect(rolls()).toMatchObject([
    { expression: "1d20+0", label: "Snuff: Wisdom save" },
    { expression: "1d20-1", label: "Nib: Wisdom save", characterId: aCharacter().id },
    { expression: "1d20+0", label: "Rug: Wisdom save" },
  ]);
  const answer = host.holds("campfire.request");
  await choose("Roll a save for each", "Strength");
  end();
  signIn();
  await answer(ok(aRoll()));
  expect(rolls()).toHaveLength(4);
});
