import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { CampaignHub, Coming } from "../../../../../bridge/records/tabletop/Hub";
import type { TableState } from "../../../../../bridge/records/tabletop/TableState";
import { host, settle } from "../../../../../tests/pages/host";
import { openInHub } from "../../../../../tests/pages/hub";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../../tests/pages/person";
import { sent } from "../../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../../../tests/records";
import { builderData } from "../../../../../tests/rulesReference";
import { aCharacter, aSession, aTable, idOf } from "../../../../../tests/tabletopRecords";
import { DAY_MS } from "../../../../foundation/time/zones";
import { loadBuilder } from "../../../basics/reference";
import { Overview } from "./Overview";

const [me, friend] = [aUser(), aFriend()];
const openedAt = Date.now();
const tomorrow = aSession({ startsAt: new Date(openedAt + DAY_MS).toISOString() });
const level = (count: number) => ({ progress: { level: count, sessionsBefore: 2 } });

async function open(hub: Partial<CampaignHub> = {}, table: Partial<TableState> = {}) {
  signIn();
  host.answers("campfire.request", ok(builderData()));
  await loadBuilder("2014");
  const overview = <Overview openedAt={openedAt} onOpen={() => {}} />;
  return openInHub(overview, hub, aTable({ myRole: "gm", ...table }));
}

test("of quick answers the last one stays, and each shows at once", async () => {
  const bramble = { characterId: idOf(5), name: "Bramble", portraitFileId: null, level: 2 };
  const { server } = await open({
    sessions: [tomorrow],
    party: [{ ...bramble, ownerId: friend.id }],
  });
  const shown = () => [
    ...screen.getAllByRole("button", { pressed: true }).map(({ textContent }) => textContent),
    ...screen.getAllByText(/· (not yet|yes|maybe|can't)$/).map(({ textContent }) => textContent),
  ];
  const answer = host.holds("campfire.request");
  await press("Yes");
  await press("Maybe");
  const atOnce = shown();
  host.replies("campfire.request", (method, _path, body) => {
    if (method === "GET") return ok(server.hub);
    const rsvps = [{ userId: me.id, answer: (body as { answer: Coming }).answer }];
    server.hub = { ...server.hub, sessions: [{ ...tomorrow, rsvps }] };
    return ok(null);
  });
  await answer(ok(null));
  await settle();
  const maybe = ["Maybe", "BBramble · not yet", "YYou · maybe"];
  expect([atOnce, shown()]).toEqual([maybe, maybe]);
  expect(sent().map(([, , body]) => body)).toEqual([{ answer: "yes" }, { answer: "maybe" }]);
});

test("a session that is refused keeps its day in the field, and so does the next one", async () => {
  const { cf, server } = await open();
  const { answer } = server;
  server.answer = () => ({ ok: false, error: "forbidden", message: "Not yours." });
  await press("Plan the next session");
  expect([button("Plan it").disabled, document.activeElement]).toEqual([true, field("When")]);
  await type("When", "2031-03-14T19:00");
  await press("Plan it");
  expect([field("When").value, cf.getState().message]).toEqual(["2031-03-14T19:00", "Not yours."]);
  server.answer = answer;
  await press("Plan it");
  await press("Plan the next session");
  expect(field("When").value).toBe("2031-03-14T19:00");
  const startsAt = new Date("2031-03-14T19:00").toISOString();
  expect(sent()).toEqual(Array(2).fill(["POST", "sessions", { startsAt }]));
});

test("the party rises by one level, also after a double click", async () => {
  const { cf, server } = await open(level(19));
  server.answer = (_method, _path, body) => {
    server.hub = { ...server.hub, ...(body as Partial<CampaignHub>) };
    return ok(null);
  };
  const raise = button("Level up the party");
  await settle(() => fireEvent.click(raise, { detail: 1 }));
  await settle(() => fireEvent.click(raise, { detail: 2 }));
  expect([sent(), cf.getState().message]).toEqual([
    [["PATCH", "hub", level(20)]],
    "The party reached level 20. Everyone can level up from the hub.",
  ]);
  expect([isShown("Level 20"), isShown("Level up the party")]).toEqual([true, false]);
});

test.each<[string, Partial<TableState>, Partial<CampaignHub>, boolean]>([
  ["who has fallen behind", {}, level(3), true],
  ["not who is as far as the party", {}, level(2), false],
  ["nobody else's", { characters: [mine({ ownerId: friend.id })] }, level(3), false],
  ["no NPC", { characters: [mine({ kind: "npc" })] }, level(3), false],
  ["nobody whose class the rules don't know", { characters: [mine({}, "Baker")] }, level(3), false],
])("offers a level to %s", async (_, table, hub, isOffered) => {
  await open(hub, { myRole: "player", characters: [mine()], ...table });
  expect([isShown("Level up Bramble"), isShown("Level up the party")]).toEqual([isOffered, false]);
});

function mine(changes: Parameters<typeof aCharacter>[0] = {}, name = "Fighter") {
  return aCharacter({ sheet: { classes: [{ name, level: 2, hitDie: 10 }] }, ...changes });
}
