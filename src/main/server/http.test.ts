/*
 * Runs send and download against real local servers, to pin down what depends on the behaviour of
 * fetch itself: a time-out in the middle of a body, redirects, and the size limit of a reply.
 */
import { once } from "node:events";
import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { MIB } from "../../../bridge/uploads";
import { send } from "./http";

async function serve(answer: RequestListener): Promise<string> {
  const server = createServer(answer);
  await once(server.listen(0, "127.0.0.1"), "listening");
  // A stalled reply keeps its connection open, and close() alone would wait for it.
  onTestFinished(() => server.close().closeAllConnections());
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

// The headers and half of the JSON arrive, so fetch has already answered. The timer must still be
// running while the body is read, or send would hang here.
test("a reply that stalls halfway runs into the time-out too", async () => {
  const origin = await serve((_, response) => response.writeHead(200).write('{"half":'));
  expect(await send(origin, { timeoutMs: 150 })).toBeNull();
});

// A 307 asks for the same method and body again at the new address, so following it would hand the
// password on.
test("neither a call nor a download follows a redirect", async () => {
  const asked: unknown[] = [];
  const origin = await serve(({ method, url }, response) => {
    asked.push([method, url]);
    response.writeHead(307, { Location: "/elsewhere" }).end();
  });
  // Has to come before the import, because download builds its addresses on API_URL, which is
  // settled when its module loads.
  vi.stubEnv("NIMBRO_SERVER", origin);
  const { download } = await import("./download");

  const call = { method: "POST", json: { password: "moth" }, timeoutMs: 5000 } as const;
  const replies = [
    await send(`${origin}/call`, call),
    await download("/file", "token", { timeoutMs: 5000 }),
  ];
  expect(replies.map((reply) => reply?.status)).toEqual([307, 307]);
  expect(asked).toEqual([
    ["POST", "/call"],
    ["GET", "/file"],
  ]);
});

test("a reply counts up to 16 MB", async () => {
  const origin = await serve(({ url }, response) => {
    // A 7 followed by spaces is valid JSON of any length. The path gives the extra bytes: "/0"
    // makes exactly 16 * MIB, "/1" one byte more, whose value is then undefined.
    const text = Buffer.alloc(16 * MIB + Number(url?.slice(1)), " ").fill("7", 0, 1);
    // Written before end(), the text goes out in chunks without a Content-Length, so nothing
    // announces its size.
    response.write(text);
    response.end();
  });
  const valueWith = async (extra: number) =>
    (await send(`${origin}/${extra}`, { timeoutMs: 20_000 }))?.value;
  expect([await valueWith(0), await valueWith(1)]).toEqual([7, undefined]);
});
