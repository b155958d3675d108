import { expect, test, vi } from "vitest";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { nimbro } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aScene, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { placing } from "./usePlace";

const OTHER = idOf(99);

/** With an empty scene, of which [735, 735] is in the middle. The server takes names without "No". */
async function openEmpty() {
  signIn();
  const table = await openAtTable(null, aTable({ myRole: "gm", tokens: [] }));
  table.cf.setState({ mapCenter: () => [735, 735] });
  const placed: Token[] = [];
  vi.spyOn(nimbro.campfire, "request").mockImplementation(async (_method, _path, body) => {
    const given = body as Partial<Token>;
    if (given.name === "No") return NOT_REACHED;
    placed.push(aToken({ ...given, id: idOf(placed.length) }));
    return ok(placed.at(-1));
  });
  return { ...table, place: placing(table.cf), placed };
}

test("quick presses find a cell each, and a refused one leaves its own free", async () => {
  const { cf, place, placed } = await openEmpty();
  await Promise.all([
    place({ name: "Goblin" }, { hidden: true }),
    place({ name: "No" }),
    place({ name: "Bramble", layer: "tokens" }, { hidden: true }),
    place({ name: "Rat" }, { select: false }),
  ]);
  expect(placed.map(({ name, layer, x, y }) => [name, layer, x, y])).toEqual([
    ["Goblin", "gm", 700, 700],
    ["Bramble", "tokens", 630, 630],
    ["Rat", "tokens", 700, 630],
  ]);
  const { t, selectedId, message } = cf.getState();
  expect([t.tokens, selectedId, message]).toEqual([placed, placed[1]?.id, NOT_REACHED.message]);
});

test("whoever selects another token before a new one is there keeps their choice", async () => {
  const { cf, place, placed } = await openEmpty();
  for (const name of ["Wolf", "Ogre"]) await place({ name });
  const adding = place({ name: "Late" });
  cf.getState().setSelectedId(placed[0]?.id ?? null);
  await adding;
  expect(cf.getState().selectedId).toBe(placed[0]?.id);
});

test("what was meant for another scene is not placed on this one, and nothing without a scene", async () => {
  const { cf, tells, place, placed } = await openEmpty();
  const sceneId = cf.getState().t.scene?.id;
  await tells("campfire:scene", { op: "activate", scene: aScene({ id: OTHER }), tokens: [] });
  await place({ name: "Late" }, { sceneId });
  expect(cf.getState().message).toBe("The scene has changed, so nothing was placed.");
  cf.setState({ t: { ...cf.getState().t, scene: null } });
  await place({ name: "Lost" });
  expect([cf.getState().message, placed]).toEqual(["Make a scene first.", []]);
});
