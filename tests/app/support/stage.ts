import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { startServer } from "../../../dev/server/server";
import { type LaunchOptions, launchApp, type RunningApp } from "./launch";

export type StartOptions = Omit<LaunchOptions, "server" | "dataFolder"> & {
  /** Each name has a data folder of its own, so that two people can be there at once. */
  computer?: string;
};

/** An empty server on a port of its own, and computers to start the app on. */
export async function openStage() {
  const server = await startServer({ port: 0 });
  const folder = mkdtempSync(join(tmpdir(), "nimbro-"));
  const dataFolder = (computer = "home") => join(folder, computer);
  const computerOf = new Map<RunningApp, string | undefined>();

  async function start({ computer, ...options }: StartOptions = {}): Promise<RunningApp> {
    const app = await launchApp({
      ...options,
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
