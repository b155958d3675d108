import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test } from "vitest";
import { send } from "./http";

test("a reply that stalls halfway runs into the time-out too", async () => {
  const server = createServer((_, response) => response.writeHead(200).write('{"half":'));
  await once(server.listen(0, "127.0.0.1"), "listening");
  onTestFinished(() => server.close().closeAllConnections());

  const { port } = server.address() as AddressInfo;
  expect(await send(`http://127.0.0.1:${port}`, { timeoutMs: 150 })).toBeNull();
});
