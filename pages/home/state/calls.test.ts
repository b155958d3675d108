import { expect, onTestFinished, test, vi } from "vitest";
import { inCall, ONGOING } from "../../../tests/pages/calls";
import { host, settle } from "../../../tests/pages/host";
import { happens, ok, openMainScreen } from "../../../tests/pages/mainScreen";
import { aCall, aConversation, aUser } from "../../../tests/records";
import { answer } from "../../calls/basics/actions";
import { useCalls } from "../../calls/basics/store";
import { useToast } from "../../foundation/toast";
import { openCampfire } from "../../tabletop/basics/opening";
import { takeCallPress } from "./calls";
import { callChat, callFriend } from "./chats/actions";
import { coverFrame, openFromList, usePlace } from "./place";

vi.mock("../../foundation/sounds/playback");
vi.mock("../../calls/basics/loadRoom", () => ({
  loadRoom: async () => ({ connectRoom: async () => {} }),
  preloadRoom: () => {},
}));

const dm = aConversation();
const group = aConversation({ id: "group", kind: "group", partner: null });
const friendId = dm.partner?.id ?? "";
const openChatId = () => usePlace.getState().openChatId;

test("a second press on a friend's call button begins nothing", async () => {
  await openMainScreen({ chats: [dm] });
  host.holds("calls.start");
  await settle(() => callFriend(friendId));
  await settle(() => callFriend(friendId));
  expect([openChatId(), host.calls("calls.start"), useToast.getState().toast]).toEqual([
    dm.id,
    [[dm.id, false, undefined]],
    null,
  ]);
});

test("somebody who is in a call stays where they are, unless they ask for that very one", async () => {
  await openMainScreen({ chats: [dm, group] });
  host.answers("calls.start", inCall(ONGOING));
  await settle(() => callFriend(friendId));
  const leave = vi.fn();
  onTestFinished(coverFrame(leave));
  for (const call of [() => callChat(group), () => callFriend("ivy")]) {
    useToast.setState({ toast: null });
    await settle(call);
    expect([useToast.getState().toast, leave.mock.calls.length]).toEqual([
      "You're already in a call. Hang up first.",
      0,
    ]);
  }
  await settle(() => callChat(dm));
  expect(leave).toHaveBeenCalledOnce();
});

test.each([
  ["its chat", dm.id, group.id],
  ["another chat", "other", "other"],
])("a call that becomes a group's takes along who reads %s", async (_, open, then) => {
  const other = aConversation({ id: "other", kind: "group", partner: null });
  await openMainScreen({ chats: [dm, other] });
  host.answers("calls.start", inCall(ONGOING));
  await settle(() => callFriend(friendId));
  openFromList(open);

  host.answers("conversations.list", ok([group, dm, other]));
  const moved = { ...ONGOING, conversationId: group.id };
  await happens({ type: "call:updated", call: moved, caller: null });
  expect([useCalls.getState().current?.conversationId, openChatId()]).toEqual([group.id, then]);
});

test.each([
  ["answer", true],
  ["answer-voice", false],
  ["decline", null],
] as const)("the button %s of the notification of a call", async (button, video) => {
  await openMainScreen({ chats: [dm] });
  host.holds("calls.answer");
  const call = aCall({ conversationId: dm.id, video: true });
  const chat = { kind: "dm", title: "Ana", people: [] } as const;
  useCalls.setState({ incoming: { call, caller: aUser(), chat } });
  const press = { kind: "call", conversationId: dm.id, button };

  takeCallPress({ ...press, id: "another" });
  expect(useCalls.getState().incoming).not.toBeNull();
  await settle(() => takeCallPress({ ...press, id: call.id }));
  const { incoming, current } = useCalls.getState();
  expect([incoming, current?.video ?? null]).toEqual([null, video]);
});

/** The friend of `dm` does. */
function ring(): void {
  const call = aCall({ conversationId: dm.id });
  const chat = { kind: "dm", title: "Ana", people: [] } as const;
  useCalls.setState({ incoming: { call, caller: aUser(), chat } });
}

test.each([
  ["its own chat stays there", dm.id, null],
  ["another chat goes there", group.id, dm.id],
])("who plays and answers a call of %s", async (_, homeId, then) => {
  await openMainScreen({ chats: [dm, group] });
  host.holds("calls.answer");
  openCampfire({ home: { kind: "chat", id: homeId }, callId: null });
  ring();
  await settle(() => answer(false));
  expect(openChatId()).toBe(then);
});

test.each([
  ["who writes in a small chat stays there", "<p data-writing='true'>", null],
  ["words in one that a screen covers keep nobody", "<p inert><b data-writing='true'>", dm.id],
])("when I answer a call, %s", async (_, smallChat, then) => {
  await openMainScreen({ chats: [dm] });
  host.holds("calls.answer");
  const dock = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => dock.remove());
  dock.innerHTML = smallChat;
  ring();
  await settle(() => answer(false));
  expect(openChatId()).toBe(then);
});
