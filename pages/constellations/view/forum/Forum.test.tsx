/*
 * Runs the forum page against a host whose answers are set or held back by each test. It covers
 * loading and searching the list, starting a signal, following, reading and closing. Starting one
 * takes two steps, first the thread and then its first message, and several tests stop between
 * them to see what a refusal or a departure does. The timers are fake, so pauses pass only through
 * wait().
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import { aConstellation, aNebula, aThread } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, isShown, press, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aMessage } from "../../../../tests/records";
import { FIRST_PAUSE_MS } from "../../../foundation/answers/tryLater";
import { clearTheWay } from "../../../foundation/layers/ways";
import { closeThread, openThread, useBeside } from "../beside";
import { Forum } from "./Forum";

const forum = aNebula({ kind: "forum", name: "trip-reports" });
const constellation = aConstellation({ nebulas: [forum] });
const signal = aThread({ id: "s1", parentMessageId: null, title: "Newts" });
const page = ok({ threads: [signal], hasMore: false });

/**
 * The requests as short texts: what comes before the constellation's id is cut off and the forum's
 * id is replaced, which leaves "GET /nebulas/forum/threads" and the like.
 */
const asked = () =>
  host.calls("constellations.request").map(([method, path]) => {
    const [, rest = ""] = String(path).split(constellation.id);
    return `${method} ${rest.replace(forum.id, "forum")}`;
  });

beforeEach(() => {
  signIn();
  vi.useFakeTimers();
});

/**
 * Gives back the unmount function, with which a test can leave the page while a request is still
 * open.
 */
async function open(answer: Parameters<typeof host.answers<"constellations.request">>[1] = page) {
  const { unmount } = await openIn(<Forum nebula={forum} />, constellation);
  host.answers("constellations.request", answer);
  await wait(0);
  return unmount;
}

// The first load fails and shows its message; the connection's return alone brings the list, with
// no press.
test("the list is asked for what is typed once that rests, and again once the line is back", async () => {
  await open(NOT_REACHED);
  expect([isShown("Newts"), alerts()]).toEqual([false, [NOT_REACHED.message]]);
  host.answers("constellations.request", page);
  await host.sends({ type: "connection", connected: true });
  await wait(500);
  expect([isShown("Newts"), alerts()]).toEqual([true, []]);

  // Only requests after this point count. Two texts typed in a row lead to a single request, for
  // the second one, without its space at the end.
  const before = asked().length;
  host.answers("constellations.request", ok({ threads: [], hasMore: false }));
  await type("Search signals", "it's");
  await type("Search signals", "it's * ");
  await wait(250);
  expect(asked().slice(before)).toEqual(["GET /nebulas/forum/threads?q=it%27s+%2A&sort=activity"]);
  expect(isShown("No signals match.")).toBe(true);
});

async function write(): Promise<void> {
  await press("+ New signal");
  await type("Title", "Herons");
  await type("Message", " Three of them ");
  await press("Send signal");
}

// The thread is started but its first message is refused, so the empty signal has to be deleted
// again.
test("a signal whose first words are refused goes again on any line, and its writer keeps them", async () => {
  await open();
  // From here answers are held back until the returned function is called with one.
  const answerStart = host.holds("constellations.request");
  const answerSend = host.holds("conversations.send");
  await write();
  // While the sending is under way, neither Escape nor Cancel may close the dialog, or the text
  // would be lost.
  await settle(() => fireEvent.keyDown(document.body, { key: "Escape" }));
  expect(button("Cancel").disabled).toBe(true);
  await answerStart(ok({ thread: signal }));
  // The first deletion does not reach the server. It is tried again after the first pause, which
  // is why two DELETE requests are expected below.
  host.answers("constellations.request", NOT_REACHED);
  await answerSend({ ...REFUSED, message: "Not here." });
  await wait(FIRST_PAUSE_MS);
  // The message goes out without the spaces typed around it, and into the thread that was just
  // made.
  expect(host.calls("conversations.send")).toEqual([
    [forum.conversationId, "Three of them", null, null, { threadId: "s1" }],
  ]);
  expect(asked().slice(-2)).toEqual(["DELETE /threads/s1", "DELETE /threads/s1"]);
  expect([alerts(), screen.getByLabelText<HTMLInputElement>("Title").value]).toEqual([
    ["Not here."],
    "Herons",
  ]);
});

// The page is gone before the thread is there. Its message must still be sent, or an empty signal
// would stay, but the thread is not opened beside whatever is shown by then.
test("the first words follow, and nothing opens, when the writer is led away meanwhile", async () => {
  const leave = await open();
  const answerStart = host.holds("constellations.request");
  await write();
  leave();
  await answerStart(ok({ thread: signal }));
  expect(host.calls("conversations.send")).toHaveLength(1);
  expect(useBeside.getState().thread).toBeNull();
});

// A wish to go elsewhere is held while the signal is being sent and is carried out once
// afterwards. The new signal then does not open, since the writer is on the way to another place.
test("a way that leads past the dialog goes on once the signal is there", async () => {
  await open();
  const answerStart = host.holds("constellations.request");
  host.answers("conversations.send", ok(aMessage()));
  await write();
  const go = vi.fn();
  await settle(() => clearTheWay(go));
  expect(go).not.toHaveBeenCalled();
  await answerStart(ok({ thread: signal }));
  expect([go.mock.calls.length, useBeside.getState().thread]).toEqual([1, null]);
});

test("a second press on a slow line takes nothing back, and what I have read is no longer new", async () => {
  const news = { ...signal, unread: 1 };
  // One answer serves both requests: the list reads threads and hasMore, the opened signal reads
  // thread and parent.
  const answer = ok({ threads: [news], hasMore: false, thread: signal, parent: null });
  await open(answer);
  expect(isShown("NEW REPLIES")).toBe(true);
  await settle(() => openThread(constellation.id, news));
  const answerFollow = host.holds("constellations.request");
  await press("Follow");
  await press("Follow");
  await answerFollow(answer);
  const follows = host.calls("constellations.request").filter(([method]) => method === "PUT");
  // Both presses come before any answer, and both ask for following: true. Had the second one
  // switched back, it would have sent false.
  expect(follows.map(([, , body]) => body)).toEqual([{ following: true }, { following: true }]);

  await press("← trip-reports");
  // The list's answer still counts one unread reply, but the signal has been opened since, so the
  // heading is gone.
  expect([isShown("Newts"), isShown("NEW REPLIES")]).toEqual([true, false]);
});

// When the signal closes during typing, focus moves to its card in the list, where the next space
// would press it. fireEvent returns false when the key's default was prevented, so that space does
// nothing.
test("whoever writes on in a signal that has just been deleted opens no other one", async () => {
  await open(ok({ threads: [signal], hasMore: false, thread: signal, parent: null }));
  await settle(() => openThread(constellation.id, signal));
  const box = screen.getByPlaceholderText("Reply to this signal");
  box.focus();
  fireEvent.keyDown(box, { key: "a" });
  await settle(closeThread);
  const card = screen.getByRole("button", { name: /Newts/ });
  expect([document.activeElement, fireEvent.keyDown(card, { key: " " })]).toEqual([card, false]);
});
