/*
 * Tests the page of groups through the stores it reads: conversations and presence are set
 * directly, and the page follows. The actions are spies that change nothing, so a new order shows
 * up as an argument; one test gives onReorder an effect to make a row really move. Further tests
 * count how many rows are drawn again after a change.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { noteRows } from "../../../../tests/bench/redraws";
import { settle } from "../../../../tests/pages/host";
import { button, drag, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aConversation, aPresence, aUser } from "../../../../tests/records";
import { usePresence } from "../../../people/basics/presence";
import { useConversations } from "../../basics/conversations";
import { GroupsPage } from "./GroupsPage";

const person = (name: string) =>
  aUser({ id: name, username: name.toLowerCase(), displayName: `${name} Marsh` });

const group = (id: string, changes: Partial<Conversation> = {}) =>
  aConversation({
    id,
    kind: "group",
    partner: null,
    name: id,
    members: ["Ari", "Bea"].map(person),
    memberCount: 3,
    ...changes,
  });

/**
 * The place in the argument list becomes groupPosition, counted from 0.
 */
const inOrder = (...ids: string[]) => ids.map((id, groupPosition) => group(id, { groupPosition }));

const actions = {
  onOpen: vi.fn(),
  onNewGroup: vi.fn(),
  onTogglePin: vi.fn(),
  onMute: vi.fn(),
  onGroupSettings: vi.fn(),
  onLeave: vi.fn(),
  onReorder: vi.fn(),
};

function setChats(chats: Conversation[], chatsLoaded = true): void {
  // A Map keeps the order of insertion, so ids come out in the order given.
  const byId = new Map(chats.map((chat) => [chat.id, chat]));
  useConversations.setState({ ids: [...byId.keys()], byId, chatsLoaded });
}

function show(...chats: Conversation[]) {
  setChats(chats);
  render(<GroupsPage me={aUser()} notice={null} actions={actions} />);
}

const rows = () => screen.queryAllByRole("listitem");
/**
 * Needs exactly one element with that text, so it suits groups named by their id.
 */
const row = (id: string) => screen.getByText(id).closest("li") as Element;
const heading = () => screen.queryByRole("heading", { level: 2 })?.textContent;
const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);
const choose = (name: string) => settle(() => fireEvent.click(screen.getByText(name)));

beforeEach(() => {
  // The spies are shared by all tests, so their calls are cleared before each one.
  vi.clearAllMocks();
  signIn();
  // Ari is the one person with a presence here. Do not disturb counts as online, as the first test
  // expects.
  usePresence.setState({ presence: new Map([["Ari", aPresence({ status: "dnd" })]]) });
});

test("each group tells who is in it, and what is unread", () => {
  const crowd = ["Ari", "Bea", "Cleo", "Dev"].map(person);
  show(
    aConversation({ id: "direct" }),
    group("Alone", { members: [], memberCount: 1, groupPosition: 2 }),
    group("Crowd", { members: crowd, memberCount: 5, unreadCount: 150, groupPosition: 1 }),
    group("New", { name: null }),
  );
  // For each row in turn: title, line and, if there is one, the unread badge. The group without a
  // name goes by its members, so its line does not repeat them. The direct chat has no row, and
  // 150 unread are shown as 99+.
  expect(texts("li bdi, li p:last-child, li [aria-label$=unread]")).toEqual([
    ...["Ari and Bea", "3 members · 1 online"],
    ...["Crowd", "5 members · 1 online · Ari, Bea and 2 others", "99+"],
    ...["Alone", "1 member · 0 online"],
  ]);
  expect([heading(), texts("header p")]).toEqual([
    "Your groups — 3 · drag to change the order",
    ["3 groups"],
  ]);
});

test("a page without groups says so only when the list has come", async () => {
  // Empty but not loaded yet: the page must not claim that there are no groups.
  setChats([], false);
  render(<GroupsPage me={aUser()} notice="No line." actions={actions} />);
  expect([heading(), screen.getByRole("alert").textContent]).toEqual([undefined, "No line."]);
  await settle(() => setChats([]));
  expect([heading(), screen.queryByLabelText("Search groups")]).toEqual(["No groups yet", null]);

  // A single group has nowhere to go, so it cannot be dragged and the heading does not offer it.
  await settle(() => setChats(inOrder("Solo")));
  expect([heading(), document.querySelector("[draggable=true]")]).toEqual([
    "Your groups — 1",
    null,
  ]);
});

test("a search shows some, which still move among all", async () => {
  show(
    ...inOrder("Anglers", "Bakers", "Climbers"),
    group("Dancers", { groupPosition: 3, members: [person("Zoe")] }),
  );
  await type("Search groups", " q ");
  expect(texts("[role=status]")).toEqual(["No groups match “q”."]);
  // Found by a member's name, as the group is called Dancers. Results cannot be dragged.
  await type("Search groups", "zoe");
  expect([heading(), rows().length, document.querySelector("[draggable=true]")]).toEqual([
    "Results — 1",
    1,
    null,
  ]);
  await press("More options for Dancers");
  // Dancers is the only result but the last of all four, so it can move up and not down.
  expect(screen.getByRole<HTMLButtonElement>("menuitem", { name: "Move down" }).disabled).toBe(
    true,
  );
  await choose("Move up");
  // It changes places with Climbers, which the search hides.
  expect(actions.onReorder.mock.calls).toEqual([[["Anglers", "Bakers", "Dancers", "Climbers"]]]);
});

test("a press on a row opens its chat, one in its menu does only what it says", async () => {
  const [anglers, bakers] = inOrder("Anglers", "Bakers");
  show(...inOrder("Anglers", "Bakers"));
  fireEvent.click(screen.getByText("Anglers"));
  fireEvent.click(button("Open Bakers"));
  fireEvent.contextMenu(screen.getByText("Anglers"));
  // A click on a separator belongs to the menu and must not open the chat under it.
  fireEvent.click(screen.getAllByRole("separator")[0] as Element);
  await choose("Group settings");
  await press("More options for Bakers");
  await choose("Leave group");
  expect(texts("[role=menuitem]")).toEqual([]);
  // The Open button sits inside the row, yet its press counts once and not again for the row.
  expect(actions.onOpen.mock.calls).toEqual([["Anglers"], ["Bakers"]]);
  expect(actions.onGroupSettings.mock.calls).toEqual([[anglers]]);
  expect(actions.onLeave.mock.calls).toEqual([[bakers]]);
});

test("a row that its menu moves keeps the focus", async () => {
  show(...inOrder("Anglers", "Bakers", "Climbers"));
  // Writes the order back to the store, so the row moves in the page while its menu is closing.
  actions.onReorder.mockImplementation((ids: string[]) => setChats(inOrder(...ids)));
  await press("More options for Anglers");
  await choose("Move down");
  // Gives work that is still waiting one more turn before the focus is looked at.
  await settle(() => {});
  expect(texts("bdi")).toEqual(["Bakers", "Anglers", "Climbers"]);
  expect(document.activeElement).toBe(button("More options for Anglers"));
});

// Dropping A above B leaves the order as it was but still reports it; dropping a row on itself
// reports nothing.
test.each<[string, "above" | "below", string, string[]]>([
  ["A", "below", "C", ["BCA"]],
  ["A", "above", "B", ["ABC"]],
  ["B", "below", "B", []],
])("dragging %s %s %s", (id, edge, target, expected) => {
  show(...inOrder("A", "B", "C"));
  drag(row(id), edge, row(target));
  expect(actions.onReorder.mock.calls.map(([ids]) => ids.join(""))).toEqual(expected);
});

test("news of one group or person draws no row that it does not change", async () => {
  show(...inOrder("Anglers", "Bakers"), group("Climbers", { members: [person("Zoe")] }));
  const drawnBy = async (change: () => void) => {
    const drawn = noteRows("[aria-label=Groups] li > *");
    await settle(change);
    return drawn();
  };
  // Copies the Map, so that the store holds a new one and its readers notice the change.
  const setPresence = (id: string, status: "away" | "online") =>
    usePresence.setState(({ presence }) => ({
      presence: new Map(presence).set(id, aPresence({ status })),
    }));
  // Ari goes from do not disturb to away and still counts as online, so the two rows that list Ari
  // read the same as before.
  expect(await drawnBy(() => setPresence("Ari", "away"))).toBe(0);
  // Zoe had no presence, so the line of Climbers goes from 0 to 1 online, and no other group has
  // Zoe in it.
  expect(await drawnBy(() => setPresence("Zoe", "online"))).toBe(1);
  expect(
    await drawnBy(() =>
      useConversations.setState(({ byId }) => ({
        byId: new Map(byId).set("Bakers", group("Bakers", { groupPosition: 1, unreadCount: 1 })),
      })),
    ),
  ).toBe(1);
});
