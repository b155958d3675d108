import { expect, test, vi } from "vitest";
import { startSession } from "../../../tests/host/session";
import { aConversation, aMessage } from "../../../tests/records";

const COUNT = 10_000;
const PATIENCE_MS = 60_000;

const GOOD = [
  (seq: number) => ["message:new", { message: aMessage({ body: `${seq}` }) }] as const,
  (seq: number) => ["typing", { conversationId: "c", userId: `${seq}` }] as const,
  (seq: number) => ["campfire:roll", { campaignId: aConversation().id, seq }] as const,
];

/** Passes its checker, and then can't be copied to the page. */
const UNCOPYABLE = aMessage({ id: "uncopyable" });

const BROKEN: [name: string, payload: unknown][] = [
  ["message:new", null],
  ["message:new", { message: UNCOPYABLE }],
  ["presence", "online"],
  ["call:updated", { call: [] }],
  ["campfire:roll", { campaignId: "c", seq: 1 }],
  ["__proto__", {}],
];

test("a burst of ten thousand events arrives whole and in order, whatever broken ones lie between", {
  timeout: 2 * PATIENCE_MS,
}, async () => {
  const { server, ada, events, electron, goOnline } = await startSession();
  await goOnline();
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  for (const { webContents } of electron.BrowserWindow.getAllWindows()) {
    vi.mocked(webContents.send).mockImplementation((_channel, event) => {
      if (event.message?.id === UNCOPYABLE.id) throw new Error("An object could not be cloned.");
      events.push(event);
    });
  }

  const expected: object[] = [];
  while (expected.length < COUNT) {
    for (const make of GOOD) {
      const [name, payload] = make(expected.length);
      server.push(ada, name, payload);
      expected.push(
        name === "campfire:roll"
          ? { type: "campfire", name, data: payload }
          : { type: name, ...payload },
      );
      if (expected.length % 1000 === 0) for (const broken of BROKEN) server.push(ada, ...broken);
    }
  }

  await vi.waitFor(() => expect(events.length).toBe(expected.length), {
    interval: 1,
    timeout: PATIENCE_MS,
  });
  expect(events).toEqual(expected);
  expect(complain).toHaveBeenCalledTimes(COUNT / 1000);
});
