import { fireEvent, render, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Conversation } from "../../../bridge/records/Conversation";
import { CHAT_LIST_ROW, noteRows } from "../../../tests/bench/redraws";
import { host, settle } from "../../../tests/pages/host";
import { button, drag, press, wait } from "../../../tests/pages/person";
import { aCall, aConversation, aMessage, aPresence, aUser } from "../../../tests/records";
import { useCalls } from "../../calls/basics/store";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useFriends } from "../../people/basics/friends";
import { usePresence } from "../../people/basics/presence";
import { EMPTY_SOCIAL, useSocial } from "../../people/basics/social";
import { useConversations } from "../basics/conversations";
import { findChats } from "../basics/search";
import { chatTitle } from "../basics/titles";
import { ChatList } from "./ChatList";
import type { ChatListProps } from "./ChatListProps";
import { ROW_HEIGHT } from "./order/rowHeight";

// A row asks for its title once each time it is drawn.
vi.mock("../basics/titles", { spy: true });

const PREFS = "nimbro.sidebarSections";
const NOW = Date.parse("2025-03-03T13:00:00Z");
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();

const me = aUser();
const person = (id: string) => aUser({ id, username: id.toLowerCase(), displayName: id });
const dm = (id: string, changes?: Partial<Conversation>) =>
  aConversation({ id, partner: person(id), members: [person(id)], ...changes });
const group = (id: string, changes?: Partial<Conversation>) =>
  dm(id, { kind: "group", partner: null, name: id, members: [..."WXYZ"].map(person), ...changes });
const pins = (...ids: string[]) => ids.map((id, place) => dm(id, { pinnedAt: inMinutes(place) }));

const MANY = Array.from({ length: 500 }, (_, index) => dm(`Chat ${index}`));

const actions = {
  onOpen: vi.fn(),
  onOpenResult: vi.fn(),
  onTogglePin: vi.fn(),
  onMute: vi.fn(),
  onCloseChat: vi.fn(),
  onReorderPins: vi.fn(),
  onLeaveGroup: vi.fn(),
  onNewMessage: vi.fn(),
  onViewProfile: vi.fn(),
  onSearchMessages: vi.fn(),
  onFindUsername: vi.fn(),
};

function setChats(chats: Conversation[]): void {
  const byId = new Map(chats.map((chat) => [chat.id, chat]));
  useConversations.setState({ ids: [...byId.keys()], byId, chatsLoaded: true });
  useFriends.setState({ lists: { friends: [], incoming: [], outgoing: [], blocked: [] } });
}
const reorder = (ids: string) => settle(() => useConversations.setState({ ids: [...ids] }));

function show(chats: Conversation[], first: Partial<ChatListProps> = {}) {
  const list = ({ query = "", ...props }: Partial<ChatListProps>) => (
    <ChatList
      {...{ me, actions, query, openChatId: null, highlighted: 0, ...props }}
      results={findChats(query, chats, [person("Anouk")])}
    />
  );
  setChats(chats);
  const { rerender } = render(list(first));
  return (props: Partial<ChatListProps>) => rerender(list(props));
}

const row = (id: string) =>
  screen.getByText(id, { selector: "[class*=title]" }).closest("li") as HTMLElement;
const rowButton = (id: string) => row(id).querySelector("button") as HTMLElement;
const line = (id: string) => row(id).querySelector("[class*=line]")?.textContent;
const marks = (id: string) =>
  within(row(id))
    .queryAllByRole("img")
    .map((mark) => mark.getAttribute("aria-label"));
const titles = (name: string) =>
  [...(screen.queryByRole("list", { name })?.querySelectorAll("[class*=title]") ?? [])].map(
    (title) => title.textContent,
  );
const choose = (name: string | RegExp) => fireEvent.click(screen.getByRole("menuitem", { name }));
const types = (conversationId: string, userId: string) =>
  host.sends({ type: "typing", conversationId, userId });

/** What has been set moving, as "B -60px" or "C glow". */
let played: string[];

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  useMinuteClock.setState({ now: NOW });
  played = [];
  Element.prototype.animate = function (this: Element, frames) {
    const { translate } = frames as { translate?: string[] };
    played.push(`${this.getAttribute("data-chat")} ${translate?.[0]?.slice(2) ?? "glow"}`);
    return { cancel() {} } as Animation;
  };
});

afterEach(() => {
  localStorage.clear();
  usePresence.setState({ presence: new Map() });
  useSocial.setState(EMPTY_SOCIAL);
  vi.clearAllMocks();
});

describe("sections", () => {
  test("pins stand in the order of pinning; a closed chat shows only while it is open", () => {
    const update = show([
      dm("C"),
      ...pins("A", "B").reverse(),
      dm("D", { closedAt: inMinutes(0) }),
    ]);
    expect([titles("Pinned chats"), titles("Chats")]).toEqual([["A", "B"], ["C"]]);
    update({ openChatId: "D" });
    expect(titles("Chats")).toEqual(["C", "D"]);
    expect(screen.getAllByTitle("Close chat")).toEqual([button("Close C"), button("Close D")]);
  });

  test.each([
    [[], "No chats yet"],
    [pins("A"), "All your other chats are pinned or closed."],
    [[dm("A", { closedAt: inMinutes(0) })], /^All your chats are closed/],
  ])("an empty Chats section says why (%#)", (chats, text) => {
    show(chats);
    screen.getByText(text);
  });

  test("folded, they count their news; hidden, they can be brought back; both are stored", async () => {
    const muted = { mutedUntil: inMinutes(5), unreadCount: 120 };
    show([
      dm("A", { ...muted, pinnedAt: inMinutes(0) }),
      dm("B", muted),
      dm("C", { unreadCount: 2 }),
    ]);
    await press("Pinned");
    await press("Chats");
    button("Pinned 99+ new");
    await press("Chats 2 new");

    await press("Pinned options");
    choose("Hide Pinned from the sidebar");
    expect(titles("Chats")).toEqual(["B", "C"]);
    expect(JSON.parse(localStorage.getItem(PREFS) ?? "")).toEqual({
      closed: { pinned: true, chats: false },
      hidden: { pinned: true },
      cxShow: "mentions",
    });
    await press("Show hidden sections (1)");
    button("Pinned 99+ new");
  });

  test("damaged preferences give the defaults, and another window's change is followed", () => {
    localStorage.setItem(PREFS, "{");
    show([dm("A")]);
    expect(titles("Chats")).toEqual(["A"]);
    localStorage.setItem(PREFS, '{"closed":{"chats":true}}');
    fireEvent(window, new StorageEvent("storage", { key: PREFS }));
    expect(titles("Chats")).toEqual([]);
  });
});

describe("rows", () => {
  test("badges and marks; the open chat keeps only its muted mark", () => {
    const glow = { level: 5, days: 12, litToday: true };
    useSocial.setState({ glows: { B: glow }, birthdays: ["B"] });
    const mutedUntil = "2100-01-01T00:00:00Z";
    const update = show([dm("A", { unreadCount: 100, mentionCount: 1, mutedUntil }), dm("B")]);
    expect(marks("A")).toEqual(["Muted until you unmute it", "1 mention", "99+ unread"]);
    expect(marks("B").slice(0, 2)).toEqual(["Bright 12-day glow, lit today", "Birthday today"]);
    update({ openChatId: "A" });
    expect(marks("A")).toEqual(["Muted until you unmute it"]);
  });

  test("a call stands before typing", async () => {
    show([dm("A"), group("G")]);
    await types("A", "A");
    await types("G", "X");
    const active = new Map([
      ["A", aCall()],
      ["G", aCall({ status: "ongoing" })],
    ]);
    await settle(() => useCalls.setState({ active }));
    expect([line("A"), line("G")]).toEqual(["Calling…", "In call · 1 of 2"]);
    await settle(() => useCalls.setState({ active: new Map() }));
    expect([line("A"), line("G")]).toEqual(["typing…", "X is typing…"]);
  });

  test("typing stands before presence, until it runs out or the message comes", async () => {
    usePresence.setState({ presence: new Map([["A", aPresence()]]) });
    const update = show([dm("A"), group("G", { members: [...[..."WXYZ"].map(person), me] })]);
    await types("G", me.id);
    await types("G", "stranger");
    expect([line("A"), line("G")]).toEqual(["Online", "No messages yet"]);

    for (const id of "XW") await types("G", id);
    await types("A", "A");
    expect([line("A"), line("G")]).toEqual(["typing…", "X and W are typing…"]);
    update({ openChatId: "A" });
    expect(line("A")).toBe("Online");

    await wait(4000);
    await types("G", "W");
    await wait(500);
    expect(line("G")).toBe("W is typing…");
    await host.sends({
      type: "message:new",
      message: aMessage({ conversationId: "G", senderId: "W" }),
    });
    expect(line("G")).toBe("No messages yet");
  });

  test("a message draws one row again, and the minute only the row that it changes", async () => {
    const [a, b] = [dm("A"), dm("B", { mutedUntil: inMinutes(1) })];
    show([a, b, dm("C")]);
    async function drawnBy(step: () => void) {
      vi.mocked(chatTitle).mockClear();
      const redrawn = noteRows(CHAT_LIST_ROW);
      await settle(step);
      return [redrawn(), ...new Set(vi.mocked(chatTitle).mock.calls.map(([chat]) => chat.id))];
    }
    expect(await drawnBy(() => setChats([dm("C", { unreadCount: 1 }), a, b]))).toEqual([1, "C"]);
    expect(await drawnBy(() => useMinuteClock.setState({ now: NOW + 60_000 }))).toEqual([1, "B"]);
  });

  test("of a long list only the rows near the window are drawn, and the one with the focus", async () => {
    show(MANY);
    await settle(() => rowButton("Chat 1").focus());
    const list = screen.getByRole("list", { name: "Chats" });
    vi.spyOn(list, "getBoundingClientRect").mockReturnValue(new DOMRect(0, -400 * ROW_HEIGHT));
    fireEvent.scroll(list);
    expect(titles("Chats").slice(0, 2)).toEqual(["Chat 1", "Chat 392"]);
    expect(titles("Chats").length).toBeLessThan(40);
    expect(row("Chat 400").getAttribute("aria-posinset")).toBe("401");
  });

  test("one that cannot be drawn leaves the others be, and comes back when it is mended", async () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    show([dm("A", { lastMessage: aMessage({ body: undefined }) }), dm("B")]);
    expect(titles("Chats")).toEqual(["B"]);
    await settle(() => setChats([dm("A"), dm("B")]));
    expect(titles("Chats")).toEqual(["A", "B"]);
  });
});

describe("the keyboard", () => {
  const focused = () => document.activeElement?.closest("li")?.dataset.chat;
  const focus = (id: string) => settle(() => rowButton(id).focus());
  const strike = (key: string) =>
    settle(() => void fireEvent.keyDown(document.activeElement as Element, { key }));

  test("walks the rows of every section that shows them, drawn or not", async () => {
    const walk = async (...keys: string[]) => {
      const places = [];
      for (const key of keys) {
        await strike(key);
        places.push(focused());
      }
      return places;
    };
    show([...pins("A", "B"), ...MANY]);
    await focus("B");
    expect(await walk("ArrowDown", "ArrowUp", "ArrowUp", "ArrowUp")).toEqual([
      "Chat 0",
      "B",
      "A",
      "A",
    ]);
    expect(await walk("End", "ArrowDown", "ArrowUp")).toEqual(["Chat 499", "Chat 499", "Chat 498"]);
    await press("Pinned");
    await focus("Chat 498");
    expect(await walk("Home")).toEqual(["Chat 0"]);
  });

  test("has one row for Tab: the first, the open one, or the last that had the focus", async () => {
    const stops = () =>
      [...document.querySelectorAll("li button")]
        .filter((each) => each.getAttribute("tabindex") !== "-1")
        .map((each) => each.closest("li")?.dataset.chat);
    const update = show([dm("A"), dm("B"), dm("C")]);
    expect(stops()).toEqual(["A", "A"]);
    update({ openChatId: "B" });
    expect(stops()).toEqual(["B", "B"]);
    await focus("C");
    await settle(() => rowButton("C").blur());
    expect(stops()).toEqual(["C", "C"]);
    update({ openChatId: "A" });
    expect(stops()).toEqual(["A", "A"]);
  });

  test("keeps its place when rows move, are pinned or leave, and takes no focus from elsewhere", async () => {
    const chats = [..."ABCD"].map((id) => dm(id));
    const [a, b, c, d] = chats as [Conversation, Conversation, Conversation, Conversation];
    show(chats);
    await focus("C");
    await reorder("CABD");
    expect(focused()).toBe("C");
    await settle(() => setChats([a, b, { ...c, pinnedAt: inMinutes(0) }, d]));
    expect(focused()).toBe("C");
    await settle(() => setChats([a, b, d]));
    expect(focused()).toBe("A");
    await focus("D");
    await settle(() => setChats([a, b]));
    expect(focused()).toBe("B");

    await settle(() => rowButton("B").blur());
    await settle(() => setChats([a]));
    expect(document.activeElement).toBe(document.body);
  });
});

describe("the menu of a row", () => {
  const entries = () =>
    screen
      .queryAllByRole<HTMLButtonElement>("menuitem")
      .map(({ disabled, textContent }) => (disabled ? `(${textContent})` : textContent));

  test.each([
    [[dm("A")], "Pin chat|Mute chat…|View profile|Close chat"],
    [[group("A")], "Pin chat|Mute group…|Leave group|Close chat"],
    [pins("A"), "Unpin chat|Mute chat…|View profile"],
    [pins("A", "B"), "Unpin chat|(Move up)|Move down|Mute chat…|View profile"],
    [pins("B", "A"), "Unpin chat|Move up|(Move down)|Mute chat…|View profile"],
  ])("offers what fits (%#)", (chats, expected) => {
    show(chats);
    fireEvent.contextMenu(rowButton("A"));
    expect(entries().join("|")).toBe(expected);
  });

  test("mutes for a chosen time, unmutes, and goes with its chat for good", async () => {
    const [a, b] = [dm("A"), dm("B", { mutedUntil: inMinutes(5) })];
    show([a, b]);
    fireEvent.contextMenu(rowButton("A"));
    choose("Mute chat…");
    expect(document.activeElement?.textContent).toBe("For 1 hour");
    choose("For 8 hours");
    fireEvent.contextMenu(rowButton("B"));
    choose(/^Unmute chat Muted until/);
    expect(actions.onMute.mock.calls).toEqual([
      [a, "8h"],
      [b, null],
    ]);

    fireEvent.contextMenu(rowButton("B"));
    await settle(() => setChats([a]));
    await settle(() => setChats([a, b]));
    expect(entries()).toEqual([]);
  });
});

describe("the order of pins", () => {
  test("changes from the menu", () => {
    show(pins("A", "B", "C"));
    fireEvent.contextMenu(rowButton("A"));
    choose("Move down");
    expect(actions.onReorderPins.mock.calls).toEqual([[["B", "A", "C"]]]);
  });

  test.each<[string, "above" | "below", string, string[]]>([
    ["A", "below", "C", ["BCA"]],
    ["C", "above", "B", ["ACB"]],
    ["A", "above", "B", []],
    ["B", "below", "B", []],
  ])("after dragging %s %s %s", (id, edge, target, expected) => {
    show(pins("A", "B", "C"));
    drag(row(id), edge, row(target));
    expect(actions.onReorderPins.mock.calls.map(([ids]) => ids.join(""))).toEqual(expected);
    expect(document.querySelector("[data-drop], [data-dragged]")).toBeNull();
  });
});

describe("the glide", () => {
  const GLIDE = [`C ${2 * ROW_HEIGHT}px`, `A -${ROW_HEIGHT}px`, `B -${ROW_HEIGHT}px`];
  const chats = [..."ABCD"].map((id) => dm(id));

  test.each([
    [null, [...GLIDE, "C glow"]],
    ["C", GLIDE],
  ])("of a chat to the top while %s is open", async (openChatId, expected) => {
    show(chats, { openChatId });
    await reorder("CABD");
    expect(played).toEqual(expected);
  });

  test("is left out for a new chat, and just after a scroll", async () => {
    show(chats);
    await settle(() => setChats([dm("E"), ...chats]));
    fireEvent.scroll(document.body);
    await wait(599);
    await reorder("AEBCD");
    expect(played).toEqual([]);
    await wait(1);
    await reorder("EABCD");
    expect(played).toContain("E glow");
  });

  test("gives way to the glow alone in a burst", async () => {
    show(chats);
    await reorder("CABD");
    await reorder("DCAB");
    expect(played).toEqual([...GLIDE, "C glow", "D glow"]);
  });

  test("waits for the end of a search", async () => {
    const update = show(chats);
    update({ query: "a" });
    await reorder("CABD");
    expect(played).toEqual([]);
    update({ query: "" });
    expect(played).toEqual([...GLIDE, "C glow"]);
  });
});

describe("a search", () => {
  test("lists chats and friends, and leaves the focus in the box", () => {
    show([...pins("Ana"), group("Anglers")], { query: "an", highlighted: 1 });
    const lines = screen.getByRole("listbox").querySelectorAll("[class*=line]");
    expect([...lines].map(({ textContent }) => textContent)).toEqual([
      "@ana",
      "Group · 2 members",
      "@anouk · Start a chat",
    ]);
    expect(screen.getByRole("option", { selected: true }).id).toBe("chat-result-1");
    expect(fireEvent.mouseDown(screen.getByTitle("Pinned"))).toBe(false);
    fireEvent.click(screen.getByText("Anouk"));
    expect(actions.onOpenResult.mock.lastCall).toMatchObject([{ user: { id: "Anouk" } }]);
  });

  test.each([
    [" @zo ", ["Find @zo", "Search messages for “@zo”"]],
    ["z o", ["Search messages for “z o”"]],
    ["z", []],
  ])("for %j that finds no one offers %j", (query, expected) => {
    show([dm("A")], { query });
    expect(screen.queryAllByRole("button").map(({ textContent }) => textContent)).toEqual(expected);
  });
});

test.each([
  ["", "No chats yet"],
  ["zo", "No one called “zo” here"],
])(
  "searching for %j, nothing is said to be missing before the lists have come",
  async (query, words) => {
    show([], { query });
    const isSaid = () => screen.queryByText(words) !== null;
    expect(isSaid()).toBe(true);
    await settle(() => useConversations.setState({ chatsLoaded: false }));
    expect(isSaid()).toBe(false);
    await wait(150);
    screen.getByRole("status", { name: /^Loading/ });
  },
);
