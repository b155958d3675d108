/*
 * Runs the whole overlay page against a fake host and checks what a person would read, press and
 * type. Each test starts the page, lets the host announce a state, voice, toasts or messages, and
 * then compares the text on the page or the commands that went back. The closed look is tested
 * first, then the open one with its chats, keyboard focus and calls.
 */
import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { OverlaySettings } from "../../../bridge/records/Overlay";
import { aPage } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import {
  aToast,
  aVoicePanel,
  HIDDEN,
  OPEN,
  OVER_GAME,
  startOverlayPage,
} from "../../../tests/pages/overlay";
import { button, field, press, type, wait } from "../../../tests/pages/person";
import { aConversation, aFriend, aMessage, aUser } from "../../../tests/records";

const drawn = () => document.body.textContent;
const toasts = () => screen.queryByRole("list", { name: "Notifications" })?.textContent;
const region = (name: string) => screen.queryByRole("region", { name })?.textContent;

// The expected text has no spaces between elements: "MOTL" is two faces with initials and no
// names. Undefined means that the panel itself is gone.
test.each<[OverlaySettings["voice"], boolean, string | undefined]>([
  ["full", true, "WalkersMOYouTLTheo"],
  ["photos", true, "MOTL"],
  ["talking", true, "TLTheo"],
  ["talking", false, undefined],
  ["off", true, undefined],
])("voice as %s while somebody speaks (%s)", async (voice, speaking, panel) => {
  await startOverlayPage({ settings: { voice, muteKey: null } });
  const { people, ...call } = aVoicePanel();
  // My own entry never speaks here, so "talking" leaves only Theo, and nobody at all when
  // `speaking` is false.
  const now = people.map((person) => ({ ...person, speaking: speaking && !person.me }));
  await host.announces("overlay.onVoice", { ...call, people: now });
  expect(region("Voice")).toBe(panel);
  expect(screen.getByText("You're muted").textContent).toBe("You're muted");
});

test("a pinned chat shows the last of what people wrote", async () => {
  const chatId = aConversation().id;
  await startOverlayPage({ settings: { pinnedChat: chatId }, state: HIDDEN });
  expect(drawn()).toBe("");
  const event = { type: "created" as const, name: null };
  // Together with the sixth, which arrives later, these are more than the panel holds: it ends
  // with ids 3 to 6. They cover a deleted message, a spoiler in one of my own, and a sender who
  // isn't known and reads "Someone".
  const messages = [
    aMessage({ id: "1", event }),
    aMessage({ id: "2", body: "Left out" }),
    aMessage({ id: "3", deleted: true }),
    aMessage({ id: "4", senderId: aUser().id, body: "||The butler|| did it" }),
    aMessage({ id: "5", senderId: "gone" }),
  ];
  host.answers("conversations.messages", aPage(messages));
  await host.announces("overlay.onState", { ...OPEN, open: false });
  await host.sends({ type: "message:new", message: aMessage({ id: "6", body: "Newest" }) });
  expect(region("Theo Lindqvist")).toBe(
    "Theo LindqvistTheo This message was deleted.You Spoiler did itSomeone HelloTheo Newest",
  );
});

test("a call is answered, and a message opened, where they can be pressed", async () => {
  await startOverlayPage();
  const body = "Voice call · Click to answer";
  const call = aToast({ key: "call:1", kind: "call", title: "Theo is calling", body });
  const stream = aToast({ key: "live", conversationId: null, title: "Theo is live" });
  await host.announces("overlay.onToast", stream, call, aToast());
  // The toast announced last stands first. Nothing can be clicked while the overlay is closed, so
  // the call's "Click to answer" gives way to the key. The stream has no conversation, and so no
  // hint to reply.
  expect(toasts()).toBe(
    "TheoHelloShift+` to replyTheo is callingVoice callShift+` to answerTheo is liveHello",
  );

  await host.announces("overlay.onState", OPEN);
  await host.announces("overlay.onClearToast", "live");
  await host.announces("overlay.onToast", aToast({ conversationId: "new" }));
  await press("Answer");
  // A list that holds the chat has to be in place before the press, or the page could not find the
  // name "Owls".
  host.answers("conversations.list", {
    ok: true,
    data: [aConversation({ id: "new", name: "Owls", kind: "group" })],
  });
  await press("Open chat");
  expect(host.calls("overlay.command")).toEqual([[{ cmd: "answer" }]]);
  expect(toasts()).toBeUndefined();
  expect(region("Chat: Owls")).toContain("Say hello!");
});

test("opened to reply, it shows that chat, unless another reply is half written", async () => {
  const suki = aConversation({ id: "suki", partner: aUser({ displayName: "Suki" }) });
  await startOverlayPage({ chats: [aConversation(), suki], state: OPEN });
  // The toast comes while the overlay is closed over the game, so that opening it counts as going
  // to reply.
  const reopenAfter = async (conversationId: string) => {
    await host.announces("overlay.onState", OVER_GAME);
    await host.announces("overlay.onToast", aToast({ key: conversationId, conversationId }));
    await host.announces("overlay.onState", OPEN);
  };

  await reopenAfter(suki.id);
  await type("Message Suki", "Almost d");
  expect(toasts()).toBeUndefined();
  // The unfinished text holds Suki's chat in place. Theo's toast therefore stays, with a button to
  // open his chat, where Suki's toast went as soon as her chat was shown.
  await reopenAfter(aConversation().id);
  expect(field("Message Suki").value).toBe("Almost d");
  expect(toasts()).toBe("TheoHelloOpen chat");
});

test("the open overlay has a chat to answer in, and goes with a press beside its panels", async () => {
  const quiet = aConversation({
    id: "quiet",
    canMessage: false,
    partner: aUser({ displayName: "Suki" }),
  });
  // Suki's chat is first in the list but can't be written in, so the overlay opens with Theo's.
  await startOverlayPage({ chats: [quiet, aConversation({ unreadCount: 100 })], state: OPEN });
  await type("Message Theo Lindqvist", "Hi");
  host.answers("conversations.send", { ok: true, data: aMessage({ body: "Hi" }) });
  await press("Send");
  expect(screen.getByRole("log").textContent).toBe("Hi");

  await settle(() => fireEvent.click(screen.getByRole("button", { name: /Suki/ })));
  expect(field("Message Suki").placeholder).toBe("You can't message this chat");
  expect([field("Message Suki"), button("Send")].every(({ disabled }) => disabled)).toBe(true);

  const main = screen.getByRole("main");
  // A press inside a panel bubbles up to `main` as well, and must not close the overlay.
  fireEvent.pointerDown(screen.getByRole("region", { name: "Voice" }));
  expect(host.calls("overlay.close")).toEqual([]);
  fireEvent.pointerDown(main);
  fireEvent.keyDown(document.body, { key: "Escape" });
  await press("Close overlay");
  // Three calls without arguments: the press beside the panels, the Escape key and the button.
  expect(host.calls("overlay.close")).toEqual([[], [], []]);
});

test("while a call rings, everybody in it reads so", async () => {
  await startOverlayPage({ state: OPEN });
  // With nobody speaking or muted, the missing connection alone accounts for "Ringing…", also
  // beside my own name.
  const people = aVoicePanel().people.map((each) => ({ ...each, speaking: false, muted: false }));
  await host.announces("overlay.onVoice", aVoicePanel({ people, connected: false }));
  expect(region("Voice")).toContain("(you)Ringing…TLTheo LindqvistRinging…");
});

test("the message box has the keyboard, unless somebody is at a button when its chat comes", async () => {
  await startOverlayPage({ chats: [], state: OPEN });
  expect(region("Chat")).toBe("No chats yet.");
  const box = () => field("Message Theo Lindqvist");
  // Opens the overlay with the chat list held back, and returns the function that delivers it. A
  // test can so act between the opening and the arrival of the chat.
  const opens = async () => {
    await host.announces("overlay.onState", OVER_GAME);
    const chats = host.holds("conversations.list");
    await host.announces("overlay.onState", OPEN);
    return () => chats(ok([aConversation()]));
  };

  const bring = await opens();
  // The focus is on a button before the chat comes, so the message box must not take it when it
  // appears.
  button("Close overlay").focus();
  await bring();
  await wait(50);
  expect(document.activeElement).toBe(button("Close overlay"));

  // The list stays unanswered this time. The chat is known from the first round, so its box is
  // there and takes the keyboard, as nobody has moved to a button.
  await opens();
  await wait(50);
  expect(document.activeElement).toBe(box());
});

// Each row has a state, the text that follows "Nimbro" in the heading's parent, and the tip of the
// share button.
test.each([
  [
    "over a game",
    OPEN,
    "Playing Hollow LanternsShift+` or Esc to go back to the game",
    "Share Hollow Lanterns",
  ],
  [
    "on trial",
    { ...OPEN, preview: true, game: null },
    "Trying the overlayShift+` or Esc to go back",
    "Start a game to share it",
  ],
])(
  "%s it says where one is, and whether there is a game to share",
  async (_, state, place, tip) => {
    await startOverlayPage({ state });
    await host.announces(
      "overlay.onVoice",
      aVoicePanel({ people: [{ ...aFriend(), speaking: false, muted: false, me: false }] }),
    );
    expect(screen.getByRole("heading", { name: "Nimbro" }).parentElement?.textContent).toBe(
      `Nimbro${place}`,
    );
    // Only the trial, which has no game, locks the button, so `preview` doubles as the expected
    // `disabled`.
    expect([button("Share this game").title, button("Share this game").disabled]).toEqual([
      tip,
      state.preview,
    ]);
  },
);
