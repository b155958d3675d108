import { renderHook } from "@testing-library/react";
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import type { ApiError } from "../../../bridge/records/ApiResult";
import { host, settle } from "../../../tests/pages/host";
import { aMessage, anAttachment } from "../../../tests/records";
import { useConnection } from "../../foundation/connection";
import {
  allUnsent,
  clearOutbox,
  discard,
  enqueue,
  type OutboxItem,
  type OutgoingMessage,
  onSendFailed,
  onSent,
  retry,
  retryOffline,
  threadKey,
  useOutbox,
} from "./outbox";
import { startOutbox } from "./outboxSession";
import { addRecording, useUnsentRecordings } from "./unsentRecordings";
import { keepDraft, keepUnsent, useDrafts, useUnsentTexts } from "./unsentTexts";

const SEND = "conversations.send";
const CHAT = aMessage().conversationId;
const SENT = { ok: true, data: aMessage() } as const;
const failure = (error: ApiError) => ({ ok: false, error, message: "No." }) as const;

const write = (changes: Partial<OutgoingMessage> = {}, key = CHAT) =>
  enqueue(key, { body: "Hello", replyTo: null, attachments: [], lantern: false, ...changes });
const echo = ({ clientId }: OutboxItem) =>
  host.sends({ type: "message:new", message: aMessage({ clientId }) });
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const states = () =>
  allUnsent().map(({ failed, slow }) => (failed ? "failed" : slow ? "slow" : "sending"));
const clientIdsSent = () => host.calls(SEND).map((call) => (call[4] as OutboxItem).clientId);

let heard: string[];

beforeEach(() => {
  vi.useFakeTimers();
  heard = [];
  const ends = [
    onSent(() => heard.push("sent")),
    onSendFailed((_, message) => heard.push(message)),
    clearOutbox,
  ];
  return () => {
    for (const end of ends) end();
  };
});

test("quick messages leave side by side, keep their order, and are slow after 1.5 s", async () => {
  const answer = host.holds(SEND);
  const { result } = renderHook(() => useOutbox(CHAT));
  await settle(() => [write({ body: "One" }), write({ body: "Two" })]);
  expect(result.current.map(({ body }) => body)).toEqual(["One", "Two"]);
  expect(new Set(clientIdsSent()).size).toBe(2);

  await pass(1499);
  expect(states()).toEqual(["sending", "sending"]);
  await settle(() => vi.advanceTimersByTime(1));
  expect(states()).toEqual(["slow", "slow"]);
  await answer(SENT);
  expect([result.current, heard]).toEqual([[], ["sent", "sent"]]);
});

test.each([
  ["its echo", echo, ["sent"]],
  ["a discard", (item: OutboxItem) => discard(CHAT, item.tempId), []],
  ["signing out", clearOutbox, []],
])("after %s a late answer changes nothing", async (_, step, told) => {
  for (const late of [SENT, failure("unreachable"), failure("conflict")]) {
    heard = [];
    const answer = host.holds(SEND);
    await step(write());
    await answer(late);
    await pass(5000);
    expect([states(), heard]).toEqual([[], told]);
  }
  expect(host.calls(SEND)).toHaveLength(3);
});

test.each([
  [SENT, [], ["sent"]],
  [failure("conflict"), ["failed"], ["No."]],
])("after five conflicts the sixth answer decides: %j", async (sixth, left, told) => {
  host.answers(SEND, failure("conflict"));
  const { clientId } = write();
  await pass(8000);
  expect(states()).toEqual(["slow"]);
  host.answers(SEND, sixth);
  await pass(60_000);
  expect([states(), heard, clientIdsSent()]).toEqual([left, told, Array(6).fill(clientId)]);
});

test("when the line is back only what it cut off goes again, and an echo settles a failed one", async () => {
  host.answers(SEND, failure("unreachable"));
  const cutOff = write();
  host.breaks(SEND);
  const refused = write();
  await pass();

  host.answers(SEND, failure("unreachable"));
  retryOffline();
  retry(CHAT, cutOff.tempId);
  await pass();
  expect(clientIdsSent()).toEqual([cutOff.clientId, refused.clientId, cutOff.clientId]);

  await echo(cutOff);
  expect(allUnsent()).toEqual([{ ...refused, failed: true, offline: false }]);
});

test("a trail's reply goes to its nebula, and only its answer settles it", async () => {
  const answer = host.holds(SEND);
  const file = anAttachment();
  const item = write(
    { sendTo: CHAT, threadId: "trail", attachments: [file], lantern: true, emojis: [] },
    threadKey(CHAT, "trail"),
  );
  const options = {
    clientId: item.clientId,
    lantern: true,
    threadId: "trail",
    alsoInNebula: false,
  };
  expect(host.calls(SEND)).toEqual([[CHAT, "Hello", null, [file.id], options]]);
  await echo(item);
  expect(states()).toEqual(["sending"]);
  await answer(SENT);
  expect(states()).toEqual([]);
});

const DRAFT = { text: "b".repeat(4200), lantern: true };

function signIn(userId: string) {
  const end = startOutbox(userId);
  onTestFinished(end);
  return end;
}

test.each([
  ["mira", [[CHAT, DRAFT]]],
  ["theo", []],
])("when the server has ended mira's session, %s finds %j", (userId, words) => {
  const end = signIn("mira");
  keepDraft(CHAT, DRAFT);
  useConnection.setState({ expired: true });
  end();
  useConnection.setState({ expired: false });
  signIn(userId);
  expect([...useDrafts.getState()]).toEqual(words);
});

describe("over the reload that ends a pause", () => {
  async function writeAndReload() {
    const end = signIn("mira");
    host.holds(SEND);
    const item = write({ attachments: [anAttachment()] }, threadKey(CHAT, CHAT));
    const recording = addRecording({
      outboxKey: CHAT,
      replyTo: null,
      recording: {
        data: Uint8Array.of(0, 127, 128, 255).buffer,
        type: "audio/webm",
        voice: { durationMs: 900, peaks: [100] },
      },
    });
    keepDraft(CHAT, DRAFT);
    keepUnsent(CHAT, "refused");
    await host.sends({ type: "app:resumed" });
    end();
    return { item, recording };
  }

  const waiting = () => [
    ...allUnsent(),
    ...useUnsentRecordings.getState(),
    ...useDrafts.getState(),
    ...useUnsentTexts.getState(),
  ];

  test("what waits comes back once, failed, with the same client ids", async () => {
    const { item, recording } = await writeAndReload();
    const end = signIn("mira");
    // Strictly, or any two recordings would be equal.
    expect(waiting()).toStrictEqual([
      { ...item, tempId: expect.any(String), failed: true },
      { ...recording, id: expect.any(Number), failed: true },
      [CHAT, DRAFT],
      [CHAT, "refused"],
    ]);
    end();
    signIn("mira");
    expect(waiting()).toEqual([]);
  });

  test("recordings that are too much for the storage cost no text", async () => {
    vi.spyOn(console, "warn").mockImplementation(() => {});
    vi.spyOn(sessionStorage, "setItem").mockImplementationOnce(() => {
      throw new DOMException("Full", "QuotaExceededError");
    });
    await writeAndReload();
    signIn("mira");
    expect(waiting()).toMatchObject([{ body: "Hello" }, [CHAT, DRAFT], [CHAT, "refused"]]);
  });

  test("somebody else gets none of them, and none stay behind", async () => {
    await writeAndReload();
    signIn("theo");
    expect([waiting(), sessionStorage.length]).toEqual([[], 0]);
  });
});
