import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { aConstellation, aConstellationCard, aNebula } from "../../../tests/constellationRecords";
import { hostHas } from "../../../tests/pages/chat";
import { nimbro, settle } from "../../../tests/pages/host";
import { happens, ok, openMainScreen, pass, setFocused } from "../../../tests/pages/mainScreen";
import { heading, said } from "../../../tests/pages/person";
import { aConversation, aFriend, aUser } from "../../../tests/records";
import { chatTitle } from "../../chat/basics/titles";
// What comes on first use is there by then: no test waits for it.
import "../../constellations/home/mainNebula/MainNebulaView";
import { useMyAccount } from "../../people/basics/account/myAccount";
import {
  closeBroadcast,
  isOnScreen,
  openBroadcast,
  openFromList,
  showFriends,
  showGroups,
  showNebula,
} from "../state/place";
import { MainView } from "./MainView";

const CHAT = aConversation();
const CARD = aConstellationCard();
const NEBULA = aNebula();

/** What the server has of the constellation, which may change. */
async function openNebulaAtHome() {
  const server = { cards: [CARD], nebulas: [NEBULA], isDown: false };
  vi.spyOn(nimbro.constellations, "request").mockImplementation(async (_method, path) => {
    if (server.isDown) return { ...REFUSED, error: "unreachable", message: "No line." };
    if (path === "/constellations") return ok({ constellations: server.cards, invites: [] });
    if (path !== `/constellations/${CARD.id}`) return ok({});
    return ok({ constellation: aConstellation({ nebulas: server.nebulas }) });
  });
  await openMainScreen();
  hostHas([]);
  setFocused(true);
  render(<MainView me={aUser()} />);
  const open = async () => {
    await settle(() => showNebula({ constellation: CARD, nebula: NEBULA }));
    await vi.dynamicImportSettled();
    await pass(1000);
  };
  return { server, open };
}

const isNebulaOpen = () => isOnScreen(NEBULA.conversationId);

test.each<[string, string, (server: { cards: unknown[]; nebulas: unknown[] }) => unknown]>([
  ["a chat", chatTitle(CHAT), () => openFromList(CHAT.id)],
  ["the friends", "Friends", () => showFriends("all")],
  ["the groups", "Groups", () => showGroups()],
  [
    "a broadcast that has ended",
    "Friends",
    async () => {
      await settle(() => openBroadcast(aFriend().id));
      closeBroadcast();
    },
  ],
  [
    "my removal",
    "Friends",
    (server) => {
      server.cards = [];
      return happens({ type: "constellations:changed" });
    },
  ],
  [
    "its end",
    "Friends",
    (server) => {
      server.nebulas = [];
      return happens({ type: "constellation:updated", constellationId: CARD.id });
    },
  ],
  [
    "an account that the family manages",
    "Friends",
    () => useMyAccount.setState({ restricted: true }),
  ],
])("an open nebula goes for %s", async (_, title, act) => {
  const { server, open } = await openNebulaAtHome();
  await open();
  expect([heading(), isNebulaOpen()]).toEqual([NEBULA.name, true]);
  await settle(() => act(server));
  await pass(1000);
  await vi.dynamicImportSettled();
  await pass(1000);
  expect(heading()).toBe(title);
});

test("a nebula that could not be loaded says why, until its row is pressed again", async () => {
  const { server, open } = await openNebulaAtHome();
  server.isDown = true;
  await open();
  expect(said("alert")).toBe("No line.");
  server.isDown = false;
  await open();
  expect([heading(), said("alert")]).toEqual([NEBULA.name, undefined]);
});
