// The system's controls across the process boundary, over the channel that `fork` opens.
import type { ChildProcess } from "node:child_process";
import type { system } from "./system";
import type { holdWait, skipWait } from "./timers";

export type Controls = typeof system & {
  holdWait: typeof holdWait;
  skipWait: typeof skipWait;
  /** Where Playwright can connect to the app's browser. */
  drivingAddress(): string;
};

export type RemoteSystem = {
  [Name in keyof Controls]: (
    ...args: Parameters<Controls[Name]>
  ) => Promise<Awaited<ReturnType<Controls[Name]>>>;
};

type Request = { id: number; name: keyof Controls; args: unknown[] };
type Reply = { id: number; value?: unknown; error?: unknown };

/** In the app's process. Its first message says that it listens. */
export function serveControls(controls: Controls): void {
  process.on("message", async ({ id, name, args }: Request) => {
    const reply: Reply = { id };
    try {
      reply.value = await Reflect.apply(controls[name], controls, args);
    } catch (error) {
      reply.error = error;
    }
    if (process.connected) process.send?.(reply);
  });
  process.send?.("listening");
}

/** In the process that started the app. */
export function takeControls(child: ChildProcess): Promise<RemoteSystem> {
  const waiting = new Map<number, (reply: Partial<Reply>) => void>();
  const ended = () => new Error("The app has ended");
  let lastId = 0;

  const call = (name: string | symbol, args: unknown[]) =>
    new Promise((resolve, reject) => {
      if (!child.connected) throw ended();
      waiting.set(++lastId, ({ value, error }) => (error ? reject(error) : resolve(value)));
      child.send({ id: lastId, name, args }, (error) => error && reject(error));
    });

  const controls = new Proxy({} as RemoteSystem, {
    // With a `then`, it would be taken for a promise.
    get: (_, name) => (name === "then" ? undefined : (...args: unknown[]) => call(name, args)),
  });

  return new Promise((resolve, reject) => {
    child.on("message", (message: Reply | "listening") => {
      if (message === "listening") return resolve(controls);
      waiting.get(message.id)?.(message);
      waiting.delete(message.id);
    });
    child.once("close", () => {
      reject(ended());
      for (const settle of waiting.values()) settle({ error: ended() });
    });
  });
}
