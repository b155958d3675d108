import { expect, vi } from "vitest";
import { type ApiFailure, REFUSED } from "../../bridge/records/ApiResult";
import { startSession } from "./session";

// Loading the host afresh and sending megabytes can take seconds on a busy machine.
vi.setConfig({ testTimeout: 30_000 });

/** An operation's name and its arguments, as a page that may send anything would give them. */
export type Call = [name: string, ...args: unknown[]];

/** The request that the call makes, such as "GET /friends", and its body. */
export type Sent = [call: Call, request: string, body?: unknown];

export const ID = "0a1b2c3d-0000-4000-8000-00000000000a";
export const OTHER_ID = "0A1B2C3D-0000-4000-8000-00000000000B";
export const MIB = 1024 * 1024;

export const ids = (count: number) => Array.from({ length: count }, () => ID);
export const letters = (count: number) => "x".repeat(count);
export const bytes = (count: number) => new ArrayBuffer(count);

/** What the server is expected to get in place of a JSON body. */
export const upload = (type: string, size: number) => ({ type, size });

export const invalid = (message: string): ApiFailure => ({ ok: false, error: "invalid", message });

/** The handlers of one group, signed in to a server that says `reply` to everything. */
export async function startOperations(group: string, reply: object = { done: true }) {
  const session = await startSession();
  const { server } = session;
  const loaded = await import(`../../src/main/handlers/${group}.ts`);
  session.signIn();
  server.answer("*", 200, reply);

  const call = async (...[name, ...args]: Call): Promise<unknown> =>
    loaded[`${group}Handlers`][name](...args);

  function takeRequests() {
    return server.requests.splice(0).map(({ method, path, headers, body }) => ({
      request: `${method} ${path}`,
      body: body instanceof Uint8Array ? upload(headers["content-type"] ?? "", body.length) : body,
    }));
  }

  return {
    ...session,
    call,

    /** Each call makes exactly its request and, where they are given, answers these data. */
    async expectSent(rows: Sent[], data?: unknown): Promise<void> {
      for (const [asked, request, body] of rows) {
        const answer = await call(...asked);
        if (data !== undefined) expect.soft(answer, request).toEqual({ ok: true, data });
        expect.soft(takeRequests(), request).toEqual([{ request, body }]);
      }
    },

    /** No call reaches the server. */
    async expectRefused(calls: Call[], answer: unknown = REFUSED): Promise<void> {
      for (const [row, asked] of calls.entries()) {
        const label = `row ${row + 1}, ${asked[0]}`;
        expect.soft(await call(...asked), label).toEqual(answer);
        expect.soft(takeRequests(), label).toEqual([]);
      }
    },
  };
}
