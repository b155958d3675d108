import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { startServer } from "../../../dev/server/server";
import type { Person } from "../../../dev/server/world/people";
import { paths } from "../../../dev/shell/api/paths";
import { safeStorage } from "../../../dev/shell/api/safeStorage";
import { type LaunchOptions, launchApp, type RunningApp } from "./launch";

export type StartOptions = Omit<LaunchOptions, "server" | "dataFolder"> & {
  /** Each name has a data folder of its own, so that two people can be there at once. */
  computer?: string;
  /** Who has signed in there before, and stays signed in. */
  signedIn?: Person;
};

/** Leaves what the app stores of a sign-in. Settings belong to it: without any, it is an old install. */
function storeSignIn(dataFolder: string, token: string): void {
  paths.userData = dataFolder;
  const sealed = safeStorage.encryptString(token);
  writeFileSync(join(dataFolder, "session.dat"), sealed);
  writeFileSync(join(dataFolder, "app-settings.json"), JSON.stringify({ theme: "system" }));
}

/** An empty server on a port of its own, and computers to start the app on. */
export async function openStage({ restful = false } = {}) {
  const server = await startServer({ port: 0 });
  const folder = mkdtempSync(join(tmpdir(), "nimbro-"));
  const dataFolder = (computer = "home") => join(folder, computer);
  const computerOf = new Map<RunningApp, string | undefined>();

  async function start(options: StartOptions = {}): Promise<RunningApp> {
    const { computer, signedIn, ...launch } = options;
    if (signedIn) storeSignIn(dataFolder(computer), server.signIn(signedIn));
    const app = await launchApp({
      restful,
      ...launch,
      server: server.origin,
      dataFolder: dataFolder(computer),
    });
    computerOf.set(app, computer);
    return app;
  }

  return {
    server,
    dataFolder,
    /** Every app that was started, also those that have ended. */
    apps: () => [...computerOf.keys()],
    start,

    /** Ends an app and starts it again on the same data. */
    async restart(app: RunningApp, options?: StartOptions): Promise<RunningApp> {
      await app.stop();
      return start({ ...options, computer: computerOf.get(app) });
    },

    async close(): Promise<void> {
      await Promise.all([...computerOf.keys()].map((app) => app.stop()));
      await server.close();
      rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
    },
  };
}

export type Stage = Awaited<ReturnType<typeof openStage>>;
