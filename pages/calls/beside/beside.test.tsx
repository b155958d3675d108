import { createEvent, fireEvent, render, screen, within } from "@testing-library/react";
import type { RemoteParticipant, Room } from "livekit-client";
import { beforeEach, expect, test, vi } from "vitest";
import type { Call, CallMember } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { member, showing } from "../../../tests/pages/calls";
import { settle } from "../../../tests/pages/host";
import { button, press } from "../../../tests/pages/person";
import { aCall, aConversation, aCurrentCall, aUser } from "../../../tests/records";
import { useConversations } from "../../chat/basics/conversations";
import type { CallState, CurrentCall } from "../basics/records";
import { countTick, useCalls } from "../basics/store";
import { CallFloat } from "./CallFloat";
import { CallStrip } from "./CallStrip";
import { CallButtons } from "./ChatCalls";
import { FloatBox } from "./FloatBox";
import { FloatPicture, shownId } from "./FloatPicture";
import { setFloatHidden } from "./floatHidden";
import { useFloatPlace } from "./floatPlace";
import { JoinCallBar } from "./JoinCallBar";

const NOW = Date.parse("2025-03-03T12:00:30Z");
const FLOAT_POS = "nimbro.callFloat.pos";
const me = aUser();
const person = (name: string) => aUser({ id: name, username: name, displayName: `${name} Moss` });
const group = aConversation({
  id: "G",
  kind: "group",
  partner: null,
  members: ["Ana", "Ben", "Cy", "Di", "Eve"].map(person),
});
const groupCall = (members: CallMember[], changes?: Partial<Call>) =>
  aCall({ conversationId: "G", status: "ongoing", members, ...changes });

const current = (changes: Partial<CurrentCall> = {}) =>
  aCurrentCall({
    conversationId: "A",
    chat: { kind: "dm", title: "Ana", people: [person("Ana")] },
    call: aCall({ id: "call" }),
    phase: "connecting",
    ...changes,
  });

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  localStorage.clear();
  useCalls.setState(useCalls.getInitialState(), true);
  useFloatPlace.setState({ at: null });
  setFloatHidden(null);
});

const textOf = (name: string | RegExp) => screen.queryByRole("region", { name })?.textContent;

test("the bar over a group's messages tells who is in the call, and whom it rings for", async () => {
  useCalls.setState({ active: new Map([["G", groupCall([member(me.id, "out")])]]) });
  render(<JoinCallBar group={group} me={me} />);
  const bar = () => screen.queryByRole("region", { name: "Call in this group" });
  const hint = () => bar()?.title.split("\n");
  const runs = (...calls: Parameters<typeof groupCall>) =>
    settle(() => useCalls.setState({ active: new Map([["G", groupCall(...calls)]]) }));
  expect(bar()?.textContent).toContain("Voice call · 0 of 1 joinedStarting…");
  expect(hint()).toEqual(["In the call: Starting…"]);

  const joined = ["Eve", "Di", "Cy", "Ben"].map((id) => member(id, "joined"));
  await runs([...joined, member("Ana", "ringing", "2025-03-03T12:00:40Z")], { video: true });
  expect(bar()?.textContent).toContain("Video call · 4 of 5 joinedBen, Cy, Di and 1 more");
  const names = "In the call: Ben Moss, Cy Moss, Di Moss, Eve Moss";
  expect(hint()).toEqual([names, "Ringing: Ana Moss"]);
  vi.setSystemTime(NOW + 10_000);
  await settle(countTick);
  expect(hint()).toEqual([names]);

  await settle(() => useCalls.setState({ current: current() }));
  expect([button("Join").disabled, button("Join with video").title]).toEqual([
    true,
    "You're already in a call",
  ]);
  await settle(() => useCalls.setState({ current: current({ conversationId: "G" }) }));
  expect(bar()).toBeNull();
  await settle(() => useCalls.setState({ current: null }));
  expect(bar()).not.toBeNull();
  await runs([...joined, member(me.id, "joined")]);
  expect(bar()).toBeNull();
});

test.each<[text: string, changes: Partial<CurrentCall>]>([
  ["Ringing…", { phase: "starting", call: null }],
  ["Ringing…", { phase: "connected" }],
  ["Connecting…", {}],
  ["Reconnecting…", { phase: "reconnecting" }],
  ["0:30", { phase: "connected", call: aCall({ answeredAt: "2025-03-03T12:00:00Z" }) }],
])("the strip reads %s of a call that is %o", (text, changes) => {
  useCalls.setState({ current: current(changes) });
  const strip = (openChatId: string | null) => (
    <CallStrip openChatId={openChatId} onOpenChat={() => {}} />
  );
  const { rerender } = render(strip(null));
  expect(textOf("Your call")).toBe(`Ana ${text}`);
  rerender(strip("A"));
  expect(textOf("Your call")).toBeUndefined();
});

test.each([
  ["ringing", "Calling from another device"],
  ["ongoing", "In a call on another device"],
] as const)("a call that is %s on another device can be taken over", (status, text) => {
  const { chat } = current();
  useCalls.setState({ elsewhere: { call: aCall({ status }), chat } });
  render(<CallStrip openChatId="A" onOpenChat={() => {}} />);
  expect(textOf("Call on another device")).toBe(`Ana ${text}Switch here`);
});

function showFloat(changes?: Partial<CurrentCall>) {
  useCalls.setState({ current: current(changes) });
  const onOpenChat = vi.fn();
  const both = (openChatId: string | null, covered = false) => (
    <>
      <CallStrip openChatId={openChatId} onOpenChat={onOpenChat} />
      <FloatBox>
        <CallFloat openChatId={openChatId} covered={covered} onOpenChat={onOpenChat} />
      </FloatBox>
    </>
  );
  const { rerender } = render(both(null));
  return { onOpenChat, goTo: (...place: Parameters<typeof both>) => rerender(both(...place)) };
}
const float = () => screen.queryByRole("region", { name: "Your call with Ana" });

test("a hidden float comes back on request, with the next call, or after a visit to the chat", async () => {
  const { goTo } = showFloat();
  const hide = () => press("Hide the floating video");
  await hide();
  expect(float()).toBeNull();
  await press("Show the floating video");
  expect(float()).not.toBeNull();

  await hide();
  goTo("A");
  expect(float()).toBeNull();
  goTo("B");
  expect(float()).not.toBeNull();

  await hide();
  await settle(() => useCalls.setState({ current: current({ call: aCall({ id: "next" }) }) }));
  expect(float()).not.toBeNull();
});

test("under a screen that hides the strip, only the picture of a call can be put away", async () => {
  const { goTo } = showFloat();
  goTo(null, true);
  const buttons = () =>
    within(float() as HTMLElement)
      .getAllByRole("button")
      .map((each) => each.getAttribute("aria-label"));
  await press("Hide the floating video");
  const controls = ["Turn camera on", "Mute microphone", "Hang up"];
  expect(buttons()).toEqual([null, "Show the floating video", ...controls]);
  await settle(() => useCalls.setState({ sharing: true }));
  expect(buttons()).toContain("Stop sharing your screen");
  goTo(null);
  expect(float()).toBeNull();
});

test("the float is dragged within the window, and a press that hardly moves opens the chat", () => {
  const { onOpenChat } = showFloat();
  const section = float() as HTMLElement;
  const box = section.parentElement as HTMLElement;
  const size = { width: 300, height: 220 };
  box.setPointerCapture = () => {};
  box.getBoundingClientRect = () =>
    new DOMRect(parseFloat(box.style.left) || 0, parseFloat(box.style.top) || 0, 300, 220);
  const point = (type: "Down" | "Move" | "Up" | "Cancel", x = 0, y = 0, on: Element = section) =>
    fireEvent(
      on,
      Object.assign(createEvent[`pointer${type}`](on), {
        pointerId: 1,
        button: 0,
        clientX: x,
        clientY: y,
      }),
    );
  const place = () => [box.style.left, box.style.top];

  point("Down", 50, 50, button("Turn camera on"));
  point("Up", 50, 50);
  point("Down", 50, 50);
  point("Move", 53, 53);
  point("Cancel");
  expect(onOpenChat).not.toHaveBeenCalled();
  point("Down", 50, 50);
  point("Move", 53, 53);
  point("Up", 53, 53);
  expect([onOpenChat.mock.calls, place(), localStorage[FLOAT_POS]]).toEqual([
    [["A"]],
    ["", ""],
    undefined,
  ]);

  point("Down", 50, 50);
  point("Move", 150, 90);
  expect(place()).toEqual(["100px", "40px"]);
  point("Move", 9000, -50);
  const right = innerWidth - size.width - 8;
  point("Up", 9000, -50);
  expect([place(), JSON.parse(localStorage[FLOAT_POS])]).toEqual([
    [`${right}px`, "8px"],
    { x: right, y: 8 },
  ]);
  expect(onOpenChat).toHaveBeenCalledOnce();

  // Too narrow a window: the right edge counts.
  vi.stubGlobal("innerWidth", 310);
  fireEvent(window, new Event("resize"));
  expect(place()).toEqual(["2px", "8px"]);
  expect(JSON.parse(localStorage[FLOAT_POS]).x).toBe(right);
  vi.unstubAllGlobals();

  // Back where it stands by itself, it is nowhere else, next time either.
  point("Down", 50, 50);
  point("Move", 60, 60);
  point("Up", 60, 60);
  expect([place(), localStorage[FLOAT_POS]]).toEqual([["", ""], "null"]);
});

const IN_CALL = "You're already in a call";
const ELSEWHERE = { current: current() };
const RUNNING = { active: new Map([["G", groupCall([member("Ana", "joined")])]]) };
const VOICE = "Start voice call";
const VIDEO = "Start video call";
const RING = "Choose who to ring";

test.each<[what: string, Partial<Conversation>, Partial<CallState>, buttons: string[]]>([
  ["is free", {}, {}, [`${VOICE}: Voice call`, `${VIDEO}: Video call`, `${RING}: ${RING}`]],
  ["has two members", { memberCount: 2 }, {}, [`${VOICE}: Voice call`, `${VIDEO}: Video call`]],
  ["is only me", { memberCount: 1 }, {}, [`(${VOICE}: Voice call)`, `(${VIDEO}: Video call)`]],
  [
    "has a call",
    {},
    RUNNING,
    ["Join call: Join the voice call", "Join call with video: Join the video call"],
  ],
  [
    "waits for my other call",
    {},
    ELSEWHERE,
    [`(${VOICE}: ${IN_CALL})`, `(${VIDEO}: ${IN_CALL})`, `(${RING}: ${RING})`],
  ],
])("the header's buttons of a group that %s", (_, changes, calls, shown) => {
  const chat = { ...group, memberCount: 6, ...changes };
  useConversations.setState({ ids: ["G"], byId: new Map([["G", chat]]) });
  useCalls.setState(calls);
  render(<CallButtons chatId="G" />);
  const buttons = screen.getAllByRole<HTMLButtonElement>("button").map((each) => {
    const text = `${each.getAttribute("aria-label")}: ${each.title}`;
    return each.disabled ? `(${text})` : text;
  });
  expect(buttons).toEqual(shown);
});

test("the float shows a screen before any face", () => {
  const remoteParticipants = new Map([
    ["Ana", { isSpeaking: true, ...showing("camera") }],
    ["Ben", { isSpeaking: false, ...showing("screen_share") }],
  ]);
  const chat = { kind: "group", title: "Moss", people: group.members } as const;
  useCalls.setState({
    current: current({ chat }),
    room: { remoteParticipants } as unknown as Room,
  });
  render(<FloatPicture />);
  expect(screen.getByText("Ben's screen")).toBeTruthy();
});

test.each([
  ["group", true],
  ["nebula", false],
] as const)("before others join, the float has a picture of a %s: %s", (kind, hasPicture) => {
  showFloat({ chat: { kind, title: "Moss", people: group.members } });
  const hide = screen.queryByRole("button", { name: "Hide the floating video" });
  expect([hide, screen.queryByText("Ana")].map(Boolean)).toEqual([hasPicture, hasPicture]);
});

test.each([
  ["nobody", "", undefined],
  ["the first", "Ana Ben", "Ana"],
  ["who speaks", "Ana Ben!", "Ben"],
  ["a camera before a voice", "Ana! Ben* Cy*", "Ben"],
  ["the camera of who speaks", "Ana! Ben* Cy*!", "Cy"],
])("the float shows %s", (_, people, shown) => {
  const others = people.split(" ").filter(Boolean);
  const remoteParticipants = new Map(
    others.map((each) => {
      const identity = each.replace(/\W/g, "");
      const camera = { source: "camera", isMuted: false, videoTrack: {} };
      const publications = each.includes("*") ? [camera] : [];
      const isSpeaking = each.includes("!");
      const participant = { identity, isSpeaking, getTrackPublications: () => publications };
      return [identity, participant as unknown as RemoteParticipant];
    }),
  );
  const room = { remoteParticipants } as unknown as Room;
  expect(shownId({ ...useCalls.getState(), room })).toBe(shown);
});
