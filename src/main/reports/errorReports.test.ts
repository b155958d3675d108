/*
 * Checks which failures of the host are reported, how often, and when a crashed page is reloaded.
 * Reports are read from calls to a spied `fetch`, and each look takes them away, so an expectation
 * covers only what was sent since the one before. The switch and the list of sent reports outlast
 * a call, so the order of steps counts.
 */
import { expect, test, vi } from "vitest";
import { startSession } from "../../../tests/host/session";

const MINUTE_MS = 60_000;

vi.setConfig({ testTimeout: 30_000 });

async function startReports({ isPackaged = true } = {}) {
  const session = await startSession();
  Object.assign(session.electron.app, { isPackaged });
  const reports = await import("./errorReports");
  (await import("./watches")).watchProcessCrashes();
  const posts = vi.spyOn(globalThis, "fetch");
  /** The reports that went out since the last look, as "where: message". */
  const takeSent = () =>
    posts.mock.calls.splice(0).map(([, call]) => {
      const { where, message } = JSON.parse(String(call?.body));
      return `${where}: ${message}`;
    });
  return { ...session, ...reports, takeSent };
}

test("ten reports a run, the same one once a minute; what is dropped does not count", async () => {
  const { reportProblem, takeSent } = await startReports();
  const now = vi.spyOn(performance, "now").mockReturnValue(0);
  // Scrubbing turns both ids into the same text, which makes the second a repeat. The blank
  // message is dropped before it can take one of the ten places.
  for (const message of ["id 111111", "id 222222", " \n"]) reportProblem(message, "here");
  // One millisecond short of the minute, "here" is still a repeat, but "there" makes another key
  // and goes out.
  now.mockReturnValue(MINUTE_MS - 1);
  for (const where of ["here", "there"]) reportProblem("id 333333", where);
  expect(takeSent()).toEqual(["here: id <number>", "there: id <number>"]);

  now.mockReturnValue(MINUTE_MS);
  reportProblem("id 444444", "here");
  expect(takeSent()).toEqual(["here: id <number>"]);
  // Three reports have gone out by now, so seven of these eight letters fit under the limit of
  // ten.
  for (const letter of "abcdefgh") reportProblem(letter, "here");
  expect(takeSent()).toHaveLength(7);
});

test("the switch holds back problems, but not what is reported past it", async () => {
  const { reportError, reportProblem, setErrorReports, takeSent } = await startReports();
  setErrorReports(false);
  reportProblem("held back", "main");
  reportError({ message: "not installed", where: "updater" });
  expect(takeSent()).toEqual(["updater: not installed"]);
});

test("the end of the console is no error", async () => {
  const { watchMainErrors } = await import("./watches");
  // Stubbed so that the process running the tests doesn't get the listeners that catch its
  // uncaught errors.
  vi.spyOn(process, "on").mockReturnThis();
  watchMainErrors();
  // Emitting an error that has no listener throws, so getting through this loop is the whole
  // check.
  for (const stream of [process.stdout, process.stderr]) stream.emit("error", new Error("EPIPE"));
});

test("a development run sends nothing", async () => {
  const { reportProblem, takeSent } = await startReports({ isPackaged: false });
  reportProblem("broken", "main");
  expect(takeSent()).toEqual([]);
});

test("helper processes are reported by their best name, unless they were meant to end", async () => {
  const { system, takeSent } = await startReports();
  const helper = { type: "Utility", reason: "oom", exitCode: 5, serviceName: "audio" } as const;
  system.loseProcess({ ...helper, reason: "killed" });
  system.loseProcess({ ...helper, reason: "clean-exit" });
  // From here the best name is taken away step by step: first name, then serviceName, and at last
  // the type.
  system.loseProcess({ ...helper, name: "Audio Service" });
  system.loseProcess(helper);
  system.loseProcess({ type: "GPU", reason: "crashed", exitCode: 1 });
  expect(takeSent()).toEqual([
    "main (Utility): Audio Service process gone: oom (exit code 5)",
    "main (Utility): audio process gone: oom (exit code 5)",
    "main (GPU): GPU process gone: crashed (exit code 1)",
  ]);
});

test("a crashed page is reloaded once a minute, and only while it is there and dead", async () => {
  const { system, electron, takeSent } = await startReports();
  const window = new electron.BrowserWindow();
  const reload = vi.spyOn(window.webContents, "reload");
  function reloadsAfter(ms: number): number {
    vi.advanceTimersByTime(ms);
    return reload.mock.calls.length;
  }

  system.crashPage(window);
  system.crashPage(window);
  // The first crash reloads at once and the second has to wait. At 59,999 ms there is still one
  // reload, at 60,000 the dead page gets its second, and a minute later it is alive and left
  // alone.
  expect([reloadsAfter(MINUTE_MS - 1), reloadsAfter(1), reloadsAfter(MINUTE_MS)]).toEqual([
    1, 2, 2,
  ]);
  // Both crashes give the same text within a minute, so one report goes out.
  expect(takeSent()).toEqual(["main (window): Window crashed: crashed (exit code 1)"]);

  // The mark of the last reload has expired, so this crash brings the third at once. The next one
  // would wait a minute, but by then the window is destroyed.
  system.crashPage(window);
  system.crashPage(window);
  window.destroy();
  expect(reloadsAfter(MINUTE_MS)).toBe(3);
});
