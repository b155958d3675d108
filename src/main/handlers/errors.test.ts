/*
 * Starts a real session against the test server and follows reports from the handler to what the
 * server receives. The first usable report goes out before anyone has signed in and the second
 * after, so that only the second names its sender.
 */
import { release } from "node:os";
import { expect, test, vi } from "vitest";
import { startSession, until } from "../../../tests/host/session";

vi.setConfig({ testTimeout: 30_000 });

test("a page's report arrives checked, scrubbed and cut, with the session if there is one", async () => {
  const { server, signIn, electron } = await startSession();
  Object.assign(electron.app, { isPackaged: true });
  const { errorsHandlers } = await import("./errors");
  const report = errorsHandlers.reportError.bind(new electron.BrowserWindow().webContents);
  // Gives `length` characters for an even length: `long(400)` is "x " 200 times, and `long(300)`
  // is what a cut at 300 leaves of it.
  const long = (length: number) => "x ".repeat(length / 2);

  // None of these has a string message. The wait for exactly one report below would fail if one of
  // them went out.
  for (const bad of [null, "text", { message: 7 }]) report(bad);
  report({ message: "id 123456", stack: 7, where: {}, os: "" });
  await until(() => expect(server.errorReports).toHaveLength(1));
  signIn();
  report({ message: long(400), stack: `a@b.org ${long(5000)}`, where: long(70), os: long(90) });

  await until(() => expect(server.errorReports).toHaveLength(2));
  expect(server.errorReports).toEqual([
    { message: "id <number>", os: expect.stringContaining(` ${release()}`) },
    {
      message: long(300),
      stack: `<email> ${long(3992)}`,
      where: long(60),
      os: long(80),
      by: "ada",
    },
  ]);
  expect(server.requests[0]?.headers).toHaveProperty("x-nimbro-version");
});
