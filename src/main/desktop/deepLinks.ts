import { app } from "electron";
import { friendLinkCodeFrom } from "../../../bridge/friendLinks";
import type { DeepLink } from "../../../bridge/records/DeepLink";
import { forward } from "../basics/events";
import { isSecondWindow, startArguments } from "../windows/developmentRun";
import { showWindow } from "../windows/mainWindow";

const SCHEME = "nimbro";
const LENGTH_MAX = 200;
const LINK = new RegExp(`^${SCHEME}://([ic])/(.*)$`, "is");
const INVITE = /^([A-Za-z0-9]{6,16})\/?(?:$|[?#])/;

/** The newest link that no page has taken. */
let pending: DeepLink | null = null;

export function parseDeepLink(text: string): DeepLink | null {
  if (text.length > LENGTH_MAX) return null;
  const [, letter, rest = ""] = LINK.exec(text) ?? [];
  if (!letter) return null;
  const kind = letter.toLowerCase() === "i" ? "friend" : "constellation";
  const code = kind === "friend" ? friendLinkCodeFrom(`i/${rest}`) : INVITE.exec(rest)?.[1];
  return code ? { kind, code } : null;
}

const deepLinkFromArgv = (argv: readonly string[]): DeepLink | null =>
  argv.map(parseDeepLink).find((link) => link !== null) ?? null;

export function takeDeepLink(): DeepLink | null {
  const link = pending;
  pending = null;
  return link;
}

/** A page that does not listen yet misses nothing: it takes what is pending when it starts. */
function deliver(link: DeepLink): void {
  pending = link;
  if (!app.isReady()) return;
  showWindow();
  forward({ type: "deep-link" });
}

/** Delivers the first link of a command line, and says whether there was one. */
export function handleDeepLinkArgv(argv: readonly string[]): boolean {
  const link = deepLinkFromArgv(argv);
  if (link) deliver(link);
  return link !== null;
}

function claimScheme(): void {
  if (app.isPackaged) {
    app.setAsDefaultProtocolClient(SCHEME);
  } else if (!isSecondWindow) {
    app.setAsDefaultProtocolClient(SCHEME, process.execPath, startArguments());
  }
}

export function setupDeepLinks(): void {
  claimScheme();
  pending = deepLinkFromArgv(process.argv);
  // How macOS hands over a link; when the link starts the app, this comes before it is ready.
  app.on("open-url", (event, address) => {
    event.preventDefault();
    handleDeepLinkArgv([address]);
  });
}
