import { expect, test, vi } from "vitest";
import type { CampaignHub, PartyLoot } from "../../../../bridge/records/tabletop/Hub";
import { settle } from "../../../../tests/pages/host";
import { openInHub } from "../../../../tests/pages/hub";
import { ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aHub } from "../../../../tests/tabletopRecords";
import { type HubCopy, useHubCopy } from "./hubCopy";

const lootOf = (gp: number, ...names: string[]): PartyLoot => ({
  coins: { cp: 0, sp: 0, ep: 0, gp, pp: 0 },
  items: names.map((name) => ({ id: name, name, qty: 1, notes: "" })),
});
const setGold = (gp: number) => (loot: PartyLoot) => ({ ...loot, coins: { ...loot.coins, gp } });
const without = (gone: string) => (loot: PartyLoot) => ({
  ...loot,
  items: loot.items.filter(({ id }) => id !== gone),
});
const shownIn = ({ coins, items }: PartyLoot) => [coins.gp, ...items.map(({ name }) => name)];

function Taker({ onCopy }: { onCopy: (copy: HubCopy) => void }) {
  onCopy(useHubCopy());
  return null;
}

/** With a server that does as it is told. */
async function open(loot: PartyLoot) {
  signIn();
  const onCopy = vi.fn<(copy: HubCopy) => void>();
  const { server, ...opened } = await openInHub(<Taker onCopy={onCopy} />, { loot });
  const [copy] = onCopy.mock.lastCall ?? [];
  if (!copy) throw new Error("The hub has not been drawn.");
  const keep = (next: PartyLoot) => {
    server.hub = aHub({ ...server.hub, loot: next });
  };
  server.answer = (_, path, body) => {
    if (path.endsWith("/loot")) keep((body as Pick<CampaignHub, "loot">).loot);
    if (path.endsWith("/split")) {
      keep(setGold(server.hub.loot.coins.gp % 2)(server.hub.loot));
      return ok({ each: { gp: 50, sp: 0 } });
    }
    if (path.endsWith("/give")) keep(without((body as { itemId: string }).itemId)(server.hub.loot));
    return ok(null);
  };
  return { ...opened, server, copy };
}

test("quick changes of the loot go out in turn, and none undoes another", async () => {
  const { server, copy } = await open(lootOf(0, "Rope", "Lamp"));
  const item = { id: "Crust", name: "Crust", qty: 1, notes: "" };
  await settle(() =>
    Promise.all([
      copy.changeLoot(setGold(101)),
      copy.splitCoins(),
      copy.giveItem("Rope", "somebody"),
      copy.addToLoot(item),
      copy.changeLoot(without("Lamp")),
    ]),
  );
  await settle();
  const { data } = copy.store.getState();
  expect([shownIn(server.hub.loot), data && shownIn(data.loot)]).toEqual([
    [1, "Crust"],
    [1, "Crust"],
  ]);
});

test("a refused change of the loot is taken back and told, and what counted on it stays undone", async () => {
  const { server, copy, cf } = await open(lootOf(5));
  const { answer } = server;
  server.answer = () => ({ ok: false, error: "forbidden", message: "Not yours." });
  await settle(() => {
    void copy.changeLoot(setGold(7));
    server.answer = answer;
    void copy.splitCoins();
  });
  await settle();
  const gold = () => copy.store.getState().data?.loot.coins.gp;
  expect([gold(), cf.getState().message]).toEqual([5, "Not yours."]);
  await settle(() => copy.splitCoins());
  await settle();
  expect(gold()).toBe(1);
});

test("what others have found since is kept by every quick change", async () => {
  const { server, copy } = await open(lootOf(5));
  server.hub = aHub({ loot: lootOf(5, "Crown") });
  await settle(() =>
    Promise.all([
      copy.addToLoot({ id: "Crust", name: "Crust", qty: 1, notes: "" }),
      copy.changeLoot(setGold(7)),
    ]),
  );
  await settle();
  expect(shownIn(server.hub.loot)).toEqual([7, "Crown", "Crust"]);
});
