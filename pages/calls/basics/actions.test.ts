import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { Call } from "../../../bridge/records/Call";
import { between, inCall, member, ONGOING, openCalls } from "../../../tests/pages/calls";
import { host, settle } from "../../../tests/pages/host";
import {
  EXPIRED,
  friendLists,
  NOT_REACHED,
  notified,
  ok,
  pass,
  setFocused,
} from "../../../tests/pages/mainScreen";
import { aCall, aConversation, aFriend, aUser } from "../../../tests/records";
import { useConversations } from "../../chat/basics/conversations";
import { takeUnsent } from "../../chat/basics/unsentTexts";
import { setNotificationSettings } from "../../desktop/basics/gate";
import { sendErrorReport } from "../../foundation/errorReports";
import { useToast } from "../../foundation/toast";
import { useFriends } from "../../people/basics/friends";
import { addPeople, answer, decline, joinVoice, moveHere, start } from "./actions";
import { hangUp } from "./leaving";
import { loadRoom } from "./loadRoom";
import type { CallChat, Drop } from "./records";
import { callIn, useCalls } from "./store";
import { onCallUpdate, syncActive } from "./updates";

const { connectRoom, ringing } = vi.hoisted(() => ({
  connectRoom: vi.fn(
    async (_join: object, _onDropped: (drop: Drop) => void, _camera?: boolean) => {},
  ),
  ringing: new Set<string>(),
}));
vi.mock("./room", () => ({ connectRoom }));
vi.mock("../../foundation/errorReports", () => ({ sendErrorReport: vi.fn() }));
vi.mock("../../foundation/sounds/rings", () => ({
  playNoAnswer: () => {},
  startLoop(name: string) {
    ringing.add(name);
    return () => ringing.delete(name);
  },
}));

const ME = aUser().id;
const GROUP_ID = "7c1f5d92-0b3e-4a68-9d47-2e5f8a6b1c30";
const OTHER_ID = "3a9d7e15-6c42-4f80-8b1d-90c7f2e4a586";
const THIRD_ID = "b8d20f64-1e57-4c39-a6f2-75d3c9e0184b";
const DM = aConversation();
const GROUP = aConversation({ id: GROUP_ID, kind: "group", partner: null, name: "Night owls" });
const CALL = aCall();

const onCallMoved = vi.fn();
const onSessionExpired = vi.fn();
let end = () => {};

const open = () => {
  end = openCalls({ chats: [DM, GROUP], onCallMoved, onSessionExpired });
};

beforeAll(loadRoom);
beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2025-03-03T15:00:00.000Z") });
  setNotificationSettings({ enabled: true, preview: true });
  setFocused(false);
  open();
});
afterEach(() => {
  end();
  vi.clearAllMocks();
});

const MINE = aCall({ callerId: ME, ...between("joined", "ringing") });
const hears = (call: Call) => settle(() => onCallUpdate(call, null));

/** What one sees and hears of calls. */
const shown = () => {
  const { current, incoming, elsewhere } = useCalls.getState();
  return {
    ...(current && { current: `${current.call?.id === OTHER_ID ? "other " : ""}${current.phase}` }),
    ...(incoming && { incoming: incoming.caller.displayName }),
    ...(elsewhere && { elsewhere: true }),
    ...(ringing.size > 0 && { rings: [...ringing].join() }),
    ...(useToast.getState().toast && { toast: useToast.getState().toast }),
  };
};

test.each<[string, Call, object]>([
  ["picks up", aCall({ ...ONGOING, callerId: ME }), { current: "connected" }],
  [
    "declines",
    aCall({ callerId: ME, status: "declined", ...between("out", "out") }),
    { toast: "Theo didn't pick up." },
  ],
])("the partner %s before my own call is answered for", async (_what, told, end) => {
  const giveStart = host.holds("calls.start");
  await settle(() => start(DM, false));
  expect(shown()).toEqual({ current: "starting", rings: "outgoing" });
  await hears(told);
  expect(shown()).toEqual({ current: "starting", rings: "outgoing" });
  await giveStart(inCall(MINE));
  expect([shown(), connectRoom.mock.calls.length]).toEqual([end, "current" in end ? 1 : 0]);
});

test.each([
  ["a failure is told, and the call is over", NOT_REACHED, { toast: NOT_REACHED.message }, 0],
  ["an ended session is not told here", EXPIRED, {}, 1],
])("calling: %s", async (_what, answered, end, expiries) => {
  host.answers("calls.start", answered);
  await settle(() => start(DM, true));
  expect([shown(), onSessionExpired.mock.calls.length]).toEqual([end, expiries]);
});

const rings = (until?: string, changes: Partial<Call> = {}) =>
  aCall({ ...between("ringing", "joined", until), ...changes });
const RINGING = { incoming: "Theo Lindqvist", rings: "ringtone" };
const LATER = "2025-03-03T15:01:00.000Z";
const NEWER = rings(LATER, { id: OTHER_ID, conversationId: GROUP_ID, createdAt: LATER });

test("a call that is over when its answer comes does not hide the next one in its chat", async () => {
  const giveStart = host.holds("calls.start");
  await settle(() => start(DM, false));
  await hears(aCall({ callerId: ME, status: "missed", ...between("out", "out") }));
  await hears(rings(undefined, { id: OTHER_ID }));
  await giveStart(inCall(MINE));
  expect([shown(), callIn(DM.id)?.id]).toEqual([
    { ...RINGING, toast: "Theo didn't pick up." },
    OTHER_ID,
  ]);
});

test("a call on another device that ends while I join it from here is gone", async () => {
  const there = { ...ONGOING, conversationId: GROUP_ID };
  await hears(there);
  expect(shown()).toEqual({ elsewhere: true });
  host.holds("calls.join");
  await settle(() => start(GROUP, false));
  expect(shown()).toEqual({ current: "connecting" });
  await hears({ ...there, status: "ended", ...between("out", "out") });
  expect(shown()).toEqual({});
});

test.each<[string, () => unknown, Call[], object[]]>([
  ["declined", () => decline(), [rings(), rings(LATER)], [{}, RINGING]],
  [
    "answered, but the answer fails",
    () => {
      host.answers("calls.answer", { ok: false, error: "server_error", message: "Broken." });
      return answer(false);
    },
    [],
    [{ ...RINGING, toast: "Broken." }],
  ],
  [
    "answered without a line",
    () => {
      host.answers("calls.answer", NOT_REACHED);
      return answer(false);
    },
    [],
    [{ ...RINGING, toast: NOT_REACHED.message }],
  ],
  [
    "joined from its chat",
    () => {
      host.answers("calls.start", inCall(ONGOING));
      return start(DM, false);
    },
    [ONGOING],
    [{ current: "connected" }],
  ],
])("a ring that was %s, and what is told of it after", async (_what, act, told, ends) => {
  await hears(rings());
  expect(shown()).toEqual(RINGING);
  await settle(act);
  if (told.length === 0) expect(shown()).toEqual(ends[0]);
  for (const [index, call] of told.entries()) {
    await hears(call);
    expect(shown()).toEqual(ends[index]);
  }
});

test("calls that nobody hears", async () => {
  await hears(rings());
  const other = { id: OTHER_ID, conversationId: GROUP_ID, createdAt: LATER };
  await hears(rings(LATER, other));
  // The older one goes on, and is not heard over the newer.
  await hears(rings());
  expect([shown(), useCalls.getState().incoming?.call.id]).toEqual([RINGING, OTHER_ID]);
  await pass(60_000);
  expect(shown()).toEqual({});

  const before = notified().length;
  const missed = { status: "missed", ...between("out", "out") } as const;
  await hears(aCall(missed));
  await hears(aCall({ ...missed, ...other }));
  await hears(aCall(missed));
  const told = notified().slice(before);
  expect(told.map(({ key, body }) => [key, body])).toEqual([
    [DM.id, "Missed voice call"],
    [GROUP_ID, "Missed voice call"],
  ]);
});

test("a call rings on although the computer's clock is weeks behind", async () => {
  await hears(rings("2025-05-03T15:00:00.000Z"));
  await pass(1000);
  expect(shown()).toEqual(RINGING);
});

test("a call rings once its chat is known, under the name that came with it", async () => {
  const newcomer = aFriend({ id: OTHER_ID, displayName: "Noor Haddad" });
  useConversations.setState({ byId: new Map() });
  await settle(() => onCallUpdate(rings(), newcomer));
  expect(shown()).toEqual({});
  await settle(() => useConversations.setState({ byId: new Map([[DM.id, DM]]) }));
  expect(shown()).toEqual({ ...RINGING, incoming: "Noor Haddad" });
});

const OVER = aCall({ status: "ended", ...between("out", "out") });

test.each<[string, () => unknown, () => unknown, Call[], object]>([
  [
    "a call that I start",
    () => {},
    () => start(DM, false),
    [],
    { current: "ringing", rings: "outgoing" },
  ],
  [
    "a call that I join",
    () => hears({ ...ONGOING, ...between("out", "joined"), conversationId: GROUP_ID }),
    () => start(GROUP, false),
    [],
    { current: "connected" },
  ],
  ["a ring", () => {}, () => onCallUpdate(rings(), null), [], RINGING],
  ["the end of a ring", () => hears(rings()), () => onCallUpdate(OVER, null), [rings()], {}],
  ["my hanging up", () => isInCall(), hangUp, [ONGOING], {}],
  ["nothing", () => hears(rings()), () => {}, [], {}],
])("the list of active calls, overtaken by %s", async (_what, arrange, act, listed, end) => {
  await arrange();
  host.answers("calls.start", inCall(MINE));
  host.answers("calls.join", inCall({ ...ONGOING, conversationId: GROUP_ID }));
  const giveList = host.holds("calls.active");
  await settle(syncActive);
  await settle(act);
  await pass(6000);
  await giveList(ok(listed));
  expect(shown()).toEqual(end);
});

test("of two lists of active calls the one asked for last counts", async () => {
  const giveFirst = host.holds("calls.active");
  await settle(syncActive);
  const giveSecond = host.holds("calls.active");
  await settle(syncActive);
  await giveSecond(ok([rings()]));
  await giveFirst(ok([]));
  expect(shown()).toEqual(RINGING);
});

const LOUNGE: CallChat = {
  kind: "nebula",
  title: "Lounge",
  people: [],
  nebula: { constellationId: GROUP_ID, nebulaId: OTHER_ID },
};

test.each<[string, object, object, string[]]>([
  ["its room", { url: "ws://localhost:7880", token: "token" }, { current: "other connected" }, []],
  [
    "a room that is not the media service's",
    { url: "wss://elsewhere.example", token: "token" },
    { toast: "Calls aren't set up correctly on the server." },
    [OTHER_ID],
  ],
  ["no room", {}, { toast: "Calls aren't set up correctly on the server." }, [OTHER_ID]],
])("a voice nebula that answers with %s", async (_what, media, end, left) => {
  const call = { ...ONGOING, id: OTHER_ID, conversationId: OTHER_ID };
  host.answers("constellations.request", ok({ call, ...media }));
  await settle(() => joinVoice(LOUNGE));
  expect([shown(), host.calls("calls.leave").flat()]).toEqual([end, left]);
});

/** I am in a call with Theo, whose line stands. */
async function isInCall(call = ONGOING): Promise<(drop: Drop) => void> {
  host.answers("calls.start", inCall(call));
  await settle(() => start(DM, false));
  const [, onDropped] = connectRoom.mock.lastCall ?? [];
  return (drop) => onDropped?.(drop);
}

test.each([
  ["before", [1, 0]],
  ["after", [0, 1]],
  ["only by", [0]],
])("a call that goes on in a group, told %s the answer", async (_when, order) => {
  const moved = { ...ONGOING, conversationId: GROUP_ID };
  await isInCall();
  const giveAdded = host.holds("calls.add");
  const added = addPeople([OTHER_ID]);
  // Of the time before the others came.
  await hears(ONGOING);
  const steps = [() => giveAdded(ok({ call: moved, conversation: GROUP })), () => hears(moved)];
  for (const step of order) await steps[step]?.();
  const { current } = useCalls.getState();
  expect([await added, current?.conversationId, current?.chat.title]).toEqual([
    null,
    GROUP_ID,
    "Night owls",
  ]);
  expect(onCallMoved.mock.calls.map(([from, to]) => [from, to])).toEqual([[DM.id, GROUP_ID]]);
});

const CROWD = Array.from({ length: 50 }, (_, index) => member(`someone-${index}`, "joined"));
const DROPPED = "You're no longer in this group, so you've left its call.";

test.each<[string, Partial<Call>, object]>([
  ["without me", { members: CROWD.slice(1) }, { toast: DROPPED }],
  ["with no room for me", { members: CROWD }, { current: "connected" }],
  ["that is over", { status: "ended" }, {}],
  [
    "that has ended for want of others",
    { status: "ended", endReason: "alone" },
    { toast: "The call ended because nobody else was in it for 7 minutes." },
  ],
])("my call in a record %s", async (_what, changes, end) => {
  await isInCall();
  await hears({ ...ONGOING, ...changes });
  expect([shown(), host.calls("calls.leave")]).toEqual([end, []]);
});

test.each<[string, Drop, Parameters<typeof host.answers<"calls.join">>[1], object, unknown[]]>([
  [
    "moved",
    { how: "moved", reason: "" },
    NOT_REACHED,
    { elsewhere: true, toast: "Your call moved to another device." },
    [],
  ],
  ["closed", { how: "ended", reason: "" }, NOT_REACHED, {}, []],
  [
    "dropped, and back",
    { how: "lost", reason: "no reason" },
    inCall(ONGOING),
    { current: "connected" },
    [],
  ],
  [
    "dropped, and over",
    { how: "lost", reason: "no reason" },
    { ok: false, error: "conflict", message: "" },
    { toast: "The call ended." },
    [],
  ],
  [
    "dropped for good",
    { how: "lost", reason: "no reason" },
    NOT_REACHED,
    { toast: "You lost your connection to the call." },
    ["Call: dropped (no reason), couldn't get back in: unreachable"],
  ],
])("a room that has %s", async (_what, drop, answered, end, reports) => {
  const dropRoom = await isInCall();
  host.answers("calls.join", answered);
  await settle(() => dropRoom(drop));
  const reported = vi.mocked(sendErrorReport).mock.calls.map(([problem]) => problem);
  expect([shown(), host.calls("calls.leave"), reported]).toEqual([end, [], reports]);
  if (drop.how !== "moved") return;
  // The other device is in it now, and I get back in from here.
  await hears(ONGOING);
  host.answers("calls.join", inCall(ONGOING));
  await settle(moveHere);
  expect(shown()).toMatchObject({ current: "connected" });
});

test("after hanging up, the call does not show as one on another device for 5 s", async () => {
  await isInCall();
  await settle(hangUp);
  await hears(ONGOING);
  expect([shown(), host.calls("calls.leave")]).toEqual([{}, [[CALL.id]]]);
  await pass(5000);
  await hears(ONGOING);
  expect(shown()).toEqual({ elsewhere: true });
});

test.each<[string, (newer: Call) => unknown]>([
  ["declined", () => settle(() => decline())],
  ["over", (newer) => hears({ ...newer, status: "missed", ...between("out", "out") })],
  [
    "no longer heard",
    async (newer) => {
      await hears(rings("2025-03-03T15:02:00.000Z"));
      await pass(60_000);
      await hears({ ...newer, status: "missed", ...between("out", "out") });
    },
  ],
])("of two that ring, the older is heard when the newer is %s", async (_what, act) => {
  await hears(rings());
  await hears(NEWER);
  await act(NEWER);
  expect([shown(), useCalls.getState().incoming?.call.id]).toEqual([RINGING, CALL.id]);
  await settle(() => decline());
  expect(shown()).toEqual({});
});

const holdAnswer = () => host.holds("calls.answer");
type Give = ReturnType<typeof holdAnswer>;
const OVER_HERE = { error: "conflict", ok: false, message: "It's over." } as const;

test.each<[string, (giveAnswer: Give) => unknown, object]>([
  [
    "has been answered",
    (giveAnswer) => giveAnswer(inCall({ ...ONGOING, id: OTHER_ID, conversationId: GROUP_ID })),
    { ...RINGING, current: "other connected" },
  ],
  ["can't be answered", (giveAnswer) => giveAnswer(OVER_HERE), { ...RINGING, toast: "It's over." }],
  ["is over before that", () => hears({ ...NEWER, status: "ended" }), RINGING],
  ["is left before that", () => settle(hangUp), RINGING],
  ["is being answered, unless it ends", () => hears(OVER), { current: "other connecting" }],
])("of two that ring, the older is heard again when the newer %s", async (_what, act, end) => {
  await hears(rings());
  await hears(NEWER);
  const giveAnswer = holdAnswer();
  await settle(() => answer(false));
  expect(shown()).toEqual({ ...RINGING, current: "other connecting" });
  await act(giveAnswer);
  expect(shown()).toEqual(end);
});

test("of two that ring, the older is heard again when I come into the newer by calling back", async () => {
  await hears(rings());
  const giveStart = host.holds("calls.start");
  await settle(() => start(GROUP, false));
  await hears(NEWER);
  await giveStart(inCall({ ...ONGOING, id: OTHER_ID, conversationId: GROUP_ID }));
  expect(shown()).toEqual({ ...RINGING, current: "other connected" });
});

test("of three that ring, only the second newest is heard when the newest is answered", async () => {
  const newest = "2025-03-03T15:02:00.000Z";
  const third = aConversation({ ...GROUP, id: THIRD_ID });
  useConversations.setState({ byId: new Map([DM, GROUP, third].map((chat) => [chat.id, chat])) });
  await hears(rings());
  await hears(NEWER);
  await hears(rings(newest, { id: THIRD_ID, conversationId: THIRD_ID, createdAt: newest }));
  const before = host.calls("window.attention").length;
  await settle(() => answer(false));
  expect(useCalls.getState().incoming?.call.id).toBe(OTHER_ID);
  expect(host.calls("window.attention")).toHaveLength(before + 1);
});

const KNOWN = friendLists();

test.each([
  ["the other person of a direct call", KNOWN, DM, [aFriend()], {}],
  ["them, as only the first lists tell", null, DM, [aFriend()], { current: "connected" }],
  ["somebody else", KNOWN, DM, [aFriend({ id: OTHER_ID })], { current: "connected" }],
  ["somebody in a group", KNOWN, GROUP, [aFriend()], { current: "connected" }],
])("blocking %s", async (_whom, lists, chat, blocked, end) => {
  useFriends.setState({ lists });
  host.answers("calls.start", inCall({ ...ONGOING, conversationId: chat.id }));
  await settle(() => start(chat, false));
  await settle(() => useFriends.setState({ lists: friendLists({ blocked }) }));
  expect([shown(), host.calls("calls.leave").length]).toEqual([end, "current" in end ? 0 : 1]);
});

test("whoever declines with a message hears that it was not sent, and keeps its words", async () => {
  host.answers("conversations.send", NOT_REACHED);
  await hears(rings());
  await settle(() => decline("Later!"));
  expect([shown(), host.calls("calls.decline")]).toEqual([
    { toast: NOT_REACHED.message },
    [[CALL.id]],
  ]);
  expect(takeUnsent(DM.id)).toBe("Later!");
});

test("a pause that begins meanwhile costs none of those words", async () => {
  const answer = host.holds("conversations.send");
  await hears(rings());
  await settle(() => decline("Later!"));
  end();
  await answer(NOT_REACHED);
  expect([shown(), takeUnsent(DM.id)]).toEqual([{}, "Later!"]);
});

test("the next user meets nothing of the last one's calls", async () => {
  const giveMessage = host.holds("conversations.send");
  await hears(rings());
  await settle(() => decline("Later!"));
  const giveStart = host.holds("calls.start");
  await settle(() => start(DM, false));
  end();
  expect(shown()).toEqual({});

  open();
  host.holds("calls.start");
  await settle(() => start(DM, false));
  await giveMessage(NOT_REACHED);
  await giveStart(inCall(MINE));
  expect([shown(), connectRoom.mock.calls, host.calls("calls.decline")]).toEqual([
    { current: "starting", rings: "outgoing" },
    [],
    [],
  ]);
});

test("the end of the session leaves the call, its ring and its notification", async () => {
  await isInCall(MINE);
  await hears(rings(undefined, { id: OTHER_ID, conversationId: GROUP_ID }));
  end();
  expect([shown(), host.calls("calls.leave")]).toEqual([{}, [[CALL.id]]]);
  expect(host.calls("notifications.clear")).toEqual([[`call:${OTHER_ID}`]]);
});

test("what is shown of the people who are rung is looked at anew when their time is over", async () => {
  await hears({ ...MINE, conversationId: GROUP_ID });
  const { tick } = useCalls.getState();
  await pass(29_999);
  expect(useCalls.getState().tick).toBe(tick);
  await pass(1);
  expect(useCalls.getState().tick).toBe(tick + 1);
});
