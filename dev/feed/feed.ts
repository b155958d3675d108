// Stands in for the update feed: over HTTPS, the description of the newest version and its installer.
import { createHash } from "node:crypto";
import { once } from "node:events";
import type { ServerResponse } from "node:http";
import { createServer } from "node:https";
import type { AddressInfo } from "node:net";
import { selfSigned } from "./certificate";

export const PUBLISHER = "CN=Nimbro";

const INSTALLER_SIZE = 4 * 1024 * 1024;
const TRICKLE_EVERY_MS = 100;

export interface Release {
  version: string;
  /** Who signed the installer, in the way that `dev/shell/windowsPrograms.ts` reads it. */
  signedBy?: string;
  /** The installer was changed after its digest had been taken. */
  tampered?: boolean;
}

function filesOf({ version, signedBy = PUBLISHER, tampered = false }: Release) {
  const name = `Nimbro-${version}-setup.exe`;
  const installer = Buffer.alloc(INSTALLER_SIZE);
  installer.write(`${signedBy}\n`);
  const sha512 = createHash("sha512").update(installer).digest("base64");
  if (tampered) installer.write("changed", INSTALLER_SIZE / 2);
  // JSON is YAML too.
  const description = { version, files: [{ url: name, sha512, size: INSTALLER_SIZE }] };
  return { path: `/${name}`, installer, description: JSON.stringify(description) };
}

/** Open, until `hold` shuts it; the function that `hold` gives opens it again. */
function createGate() {
  const gate = {
    opened: Promise.resolve(),
    hold(): () => void {
      let open = () => {};
      gate.opened = new Promise((resolve) => {
        open = resolve;
      });
      return open;
    },
  };
  return gate;
}

/** Starts a feed with nothing in it, on any free port of this machine. */
export async function startFeed() {
  const identity = selfSigned();
  const answers = createGate();
  const downloads = createGate();
  let files: ReturnType<typeof filesOf> | undefined;

  /** The first half at once, then a byte now and then for as long as downloads are held. */
  async function download(installer: Buffer, response: ServerResponse): Promise<void> {
    let sent = installer.length / 2;
    response.writeHead(200, { "content-length": installer.length });
    response.write(installer.subarray(0, sent));
    const trickle = setInterval(
      () => response.write(installer.subarray(sent, ++sent)),
      TRICKLE_EVERY_MS,
    );
    response.once("close", () => clearInterval(trickle));
    await downloads.opened;
    clearInterval(trickle);
    response.end(installer.subarray(sent));
  }

  const server = createServer(identity, async ({ url = "" }, response) => {
    await answers.opened;
    if (files && url.startsWith("/latest.yml")) response.end(files.description);
    else if (files && url === files.path) await download(files.installer, response);
    else response.writeHead(404).end();
  });
  await once(server.listen(0, "localhost"), "listening");

  return {
    address: `https://localhost:${(server.address() as AddressInfo).port}/`,
    /** What a client has to trust. */
    certificate: identity.cert,
    publish(release: Release): void {
      files = filesOf(release);
    },
    holdAnswers: answers.hold,
    holdDownloads: downloads.hold,
    close(): void {
      server.close();
      server.closeAllConnections();
    },
  };
}
