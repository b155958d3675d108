import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { aConstellationCard, aNebula } from "../../../../tests/constellationRecords";
import { settle } from "../../../../tests/pages/host";
import { button, press } from "../../../../tests/pages/person";
import { aConversation, aUser } from "../../../../tests/records";
import {
  useCards,
  useKnownLists,
  useNews,
  usePins,
} from "../../../constellations/basics/lists/lists";
import { useConversations } from "../../basics/conversations";
import { ChatList } from "../ChatList";
import type { ChatListActions } from "../ChatListProps";

const nothing = () => {};
const actions: ChatListActions = {
  onOpen: nothing,
  onOpenResult: nothing,
  onTogglePin: nothing,
  onMute: nothing,
  onCloseChat: nothing,
  onReorderPins: nothing,
  onLeaveGroup: nothing,
  onNewMessage: nothing,
};
const onOpenNebula = vi.fn();

/** In "Pond" or "Owls", with its name for all its ids. */
const row = (constellation: string, name: string, changes: Partial<Nebula> = {}) => {
  const { id, color, iconVersion } = aConstellationCard({ id: constellation });
  const nebula = aNebula({ id: name, conversationId: name, name, ...changes });
  return { constellation: { id, name: constellation, color, iconVersion }, nebula, last: null };
};

const newts = row("Pond", "newts", { unreadCount: 3, mentionCount: 2 });
const reeds = row("Pond", "reeds", { unreadCount: 99 });
const hoots = row("Owls", "hoots", { unreadCount: 1, mentionCount: 1 });

function show(openChatId: string | null = null) {
  const list = (openChatId: string | null) => (
    <ChatList
      me={aUser()}
      actions={{ ...actions, onOpenNebula }}
      openChatId={openChatId}
      query=""
      results={[]}
      highlighted={0}
    />
  );
  const { rerender } = render(list(openChatId));
  return (next: string | null) => rerender(list(next));
}

const rowsIn = (name: string) =>
  [...(screen.queryByRole("list", { name })?.querySelectorAll("[aria-label^='#']") ?? [])].map(
    (row) => row.getAttribute("aria-label"),
  );

beforeEach(() => {
  localStorage.clear();
  const chat = aConversation({ pinnedAt: "2025-03-03T12:00:00Z", unreadCount: 4 });
  useConversations.setState({
    ids: [chat.id],
    byId: new Map([[chat.id, chat]]),
    chatsLoaded: true,
  });
  useKnownLists.setState({ cards: true, news: true });
  useCards.setState([aConstellationCard()], true);
  usePins.setState([], true);
  useNews.setState([newts, hoots, reeds], true);
});

test("mentions or all news are listed by constellation, and those that are pinned only there", async () => {
  show();
  const mentions = ["#newts in Pond, mentions you", "#hoots in Owls, mentions you"];
  expect(rowsIn("Constellation chats")).toEqual(mentions);
  await press("Constellations options");
  const everything = screen.getByRole("menuitemradio", { name: "Show: Everything with news" });
  await settle(() => fireEvent.click(everything));
  expect(rowsIn("Constellation chats")).toEqual([
    "#newts in Pond, mentions you",
    "#reeds in Pond, 99 new",
    "#hoots in Owls, mentions you",
  ]);

  const voice = row("Owls", "Perch", { kind: "voice" });
  await settle(() => usePins.setState([reeds, voice], true));
  expect(rowsIn("Constellation chats")).toEqual(mentions);
  expect(rowsIn("Pinned chats")).toEqual(["#reeds in Pond, 99 new"]);
  await press("Pinned");
  await press("Constellations");
  expect([button("Pinned 99+ new"), button("Constellations 3 new")]).toHaveLength(2);
});

test("nothing is said to be missing before the news has come, nor to who is in no constellation", async () => {
  useNews.setState([], true);
  useKnownLists.setState({ news: false });
  show();
  const note = screen.getByText("No new mentions in your constellations.");
  expect(note.style.visibility).toBe("hidden");
  await settle(() => useKnownLists.setState({ news: true }));
  expect(note.style.visibility).toBe("");
  await settle(() => useCards.setState([], true));
  expect(screen.queryByText("Constellations")).toBeNull();
});

test("the open one keeps its place when it is read, until another opens", async () => {
  const update = show("newts");
  await settle(() => useNews.setState([hoots, reeds], true));
  expect(rowsIn("Constellation chats")).toEqual(["#newts in Pond", "#hoots in Owls, mentions you"]);
  expect(button("#newts in Pond").getAttribute("aria-current")).toBe("page");
  await settle(() => update(null));
  expect(rowsIn("Constellation chats")).toEqual(["#hoots in Owls, mentions you"]);
});

test("the arrow keys walk through nebulas too", async () => {
  usePins.setState([reeds], true);
  show();
  const pinned = button("#reeds in Pond, 99 new");
  await settle(() => pinned.focus());
  await settle(() => void fireEvent.keyDown(pinned, { key: "ArrowDown" }));
  expect(document.activeElement).toBe(button("#newts in Pond, mentions you"));
  fireEvent.click(pinned);
  expect(onOpenNebula.mock.calls).toEqual([[reeds]]);
});
