// Several `npm start` may run at once, and only one of them may build and serve. They find each other
// at a local socket: unlike a note in a file, it can't seem alive after its owner has gone.
import { once } from "node:events";
import { rmSync } from "node:fs";
import { connect, createServer, type Socket } from "node:net";
import { join, relative } from "node:path";

export interface Share<Made> {
  made: Made;
  isFirst: boolean;
  /** Whether a later start still needs what this one made. */
  isNeeded(): boolean;
  /** Waits until none does. */
  released(): Promise<void>;
}

/** Relative, since the path of a socket may have only about a hundred characters. */
const addressIn = (folder: string) =>
  process.platform === "win32"
    ? join("\\\\?\\pipe", folder, "start")
    : relative(process.cwd(), join(folder, "start.sock"));

/** What the first start made, once it has; null when nobody answers. The line stays open. */
function askFirst(address: string): Promise<string | null> {
  return new Promise((resolve) => {
    const line = connect(address).on("error", () => {});
    line.on("data", (answer) => resolve(String(answer))).on("close", () => resolve(null));
  });
}

/** Runs `make` in the first start that uses this folder. Later ones get a copy of its answer. */
export async function makeOnce<Made>(
  folder: string,
  make: () => Promise<Made>,
): Promise<Share<Made>> {
  const address = addressIn(folder);
  const server = createServer();
  const failure = await once(server.listen(address), "listening").then(
    () => null,
    (error: NodeJS.ErrnoException) => error.code,
  );

  // Any other failure is a disk that holds no sockets: there, each start is on its own.
  if (failure === "EADDRINUSE") {
    const answer = await askFirst(address);
    if (answer) {
      return {
        made: JSON.parse(answer),
        isFirst: false,
        isNeeded: () => false,
        async released() {},
      };
    }
    rmSync(address, { force: true });
    return makeOnce(folder, make);
  }

  process.once("exit", () => server.close());
  const making = make();
  const later = new Set<Socket>();
  server.on("connection", async (line) => {
    later.add(line);
    line.on("error", () => {}).on("close", () => later.delete(line));
    line.resume().write(JSON.stringify(await making));
  });

  return {
    made: await making,
    isFirst: true,
    isNeeded: () => later.size > 0,
    async released() {
      for (const line of later) await new Promise((closed) => line.on("close", closed));
    },
  };
}
