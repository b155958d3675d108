import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, vi } from "vitest";
import type { AppEvent } from "../../bridge/records/AppEvent";
import { startServer } from "../../dev/server/server";

/** Waits for something that comes over a real connection. The clock moves 1 ms with each look. */
export const until = (check: () => unknown) => vi.waitFor(check, { interval: 1, timeout: 15_000 });

/** Gives a function that waits until a timer of this length is next set. */
export function watchTimers(ms: number) {
  const timers = vi.spyOn(globalThis, "setTimeout");
  return async () => {
    await until(() => expect(timers).toHaveBeenCalledWith(expect.any(Function), ms));
    timers.mockClear();
  };
}

/**
 * The host's side of a session, freshly loaded and tied as `start.ts` ties it, with a server, a data
 * folder and a clock of its own. All of it ends with the test.
 */
export async function startSession() {
  const server = await startServer();
  const dataFolder = mkdtempSync(join(tmpdir(), "nimbro-session-"));
  const events: AppEvent[] = [];

  vi.resetModules();
  vi.stubEnv("NIMBRO_SERVER", server.origin);
  const electron = await import("electron");
  const { system } = await import("../../dev/shell/system");
  system.setDataFolder(dataFolder);
  system.becomeReady();
  vi.spyOn(new electron.BrowserWindow({}).webContents, "send").mockImplementation((_, event) => {
    events.push(event);
  });

  const host = {
    ...(await import("../../src/main/session/token")),
    ...(await import("../../src/main/session/tokenFile")),
    ...(await import("../../src/main/server/request")),
    ...(await import("../../src/main/server/pause")),
    ...(await import("../../src/main/server/updateRequired")),
    ...(await import("../../src/main/realtime/socket")),
    ...(await import("../../src/main/realtime/goLive")),
    ...(await import("../../src/main/realtime/idleWatch")),
    ...(await import("../../src/main/handlers/auth")),
  };
  host.onServiceLost(host.disconnectRealtime);
  host.configurePauseChecks(server.origin);
  const handlers = host.authHandlers({ thenGoLive: host.thenGoLive });

  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  onTestFinished(async () => {
    host.disconnectRealtime();
    await server.close();
    vi.useRealTimers();
    vi.restoreAllMocks();
    rmSync(dataFolder, { recursive: true });
  });

  const ada = server.addPerson({ username: "ada" });

  /** Signs Ada in for good, without a socket, and gives her token. */
  function signIn(): string {
    const token = server.signIn(ada);
    host.beginSession(token, ada.id, true);
    return token;
  }

  /** Waits for the next event, which must say that the socket is connected, and forgets what has come. */
  async function connected(): Promise<void> {
    await until(() => expect(events[0]).toEqual({ type: "connection", connected: true }));
    events.length = 0;
  }

  return {
    server,
    ada,
    host,
    electron,
    system,
    dataFolder,
    /** What the pages were told, oldest first. */
    events,
    /** The handlers of the `auth` group, to be called with anything. */
    auth: handlers as {
      [Name in keyof typeof handlers]: OmitThisParameter<(typeof handlers)[Name]>;
    },
    signIn,
    connected,
    /** Signs Ada in, waits for her socket, and gives her token. */
    async goOnline(): Promise<string> {
      const token = signIn();
      host.goLive();
      await connected();
      return token;
    },
  };
}

export type Session = Awaited<ReturnType<typeof startSession>>;
