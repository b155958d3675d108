// Starts the built app in dev/shell and takes hold of it. It knows no test runner: the pictures of
// `npm run shots` and the figures of `npm run bench` come from here too.
import { fork, spawn } from "node:child_process";
import { once } from "node:events";
import { setTimeout as sleep } from "node:timers/promises";
import { type BrowserContext, chromium, type Page } from "playwright-core";
import { appPath } from "../../../dev/shell/api/paths";
import { shellCommand } from "../../../dev/shell/command";
import { type RemoteSystem, takeControls } from "../../../dev/shell/control";

const WAIT_MS = 15_000;
const LOOK_EVERY_MS = 20;

export interface LaunchOptions {
  /** The origin of the server. */
  server: string;
  dataFolder: string;
  /** What host and pages are told that they run on: Linux, unless it is named, on every machine. */
  platform?: "win32" | "darwin" | "linux";
  /** Whether the system is dark. */
  dark?: boolean;
  /** Of the page; the host's own choice when left out. */
  size?: { width: number; height: number };
  /** More for the command line: a link, or "--hidden". */
  args?: string[];
  env?: Record<string, string>;
  /** Whether motion without an end rests: it keeps a machine without a graphics card at work. */
  restful?: boolean;
  /** Whether it tells what is new since the last version that was seen. */
  tellsNews?: boolean;
  /** Runs before the app is ready, with the page that the first window is going to use. */
  before?(system: RemoteSystem, page: Page): unknown;
}

export interface RunningApp {
  /** The newest window's page, other than the overlay's. After a crash it is another one: ask anew. */
  readonly page: Page;
  /** The page of the window that lies over a game, once there is one. */
  overlayPage(): Promise<Page>;
  context: BrowserContext;
  system: RemoteSystem;
  /** Errors that pages threw or wrote to the console. */
  errors: string[];
  /** What the host has written so far. */
  output(): string;
  /** Waits until there is a window and no page is loading. */
  loaded(): Promise<void>;
  /** Starts the app once more, as a process of its own, and answers that one's exit code. */
  startAgain(...args: string[]): Promise<number | null>;
  /** The exit code, once the app has ended. */
  ended: Promise<number | null>;
  /** Ends the app without a goodbye. For one with, `system.quit()`. */
  stop(): Promise<void>;
}

const REST_ENDLESS_MOTION = `addEventListener("animationstart", ({ target }) => {
  for (const motion of target.getAnimations({ subtree: true })) {
    if (motion.effect.getComputedTiming().endTime === Infinity) motion.pause();
  }
}, true);`;

/** Somebody who has been at a table before, in either role. A page without an address has no storage. */
const KNOWS_TABLES = `try {
  for (const role of ["gm", "player"]) localStorage.setItem("campfire.tour." + role, "done");
} catch {}`;

/** Later than any version. */
const NOTHING_IS_NEW = `try {
  localStorage.setItem("nimbro.whatsNew.seen", "9999");
} catch {}`;

function collectErrors(context: BrowserContext): string[] {
  const errors: string[] = [];
  context.on("weberror", (thrown) => errors.push(String(thrown.error().stack ?? thrown.error())));
  context.on("console", (message) => {
    if (message.type() === "error") errors.push(`${message.text()} (${message.location().url})`);
  });
  return errors;
}

async function until(what: string, holds: () => Promise<boolean>): Promise<void> {
  const deadline = Date.now() + WAIT_MS;
  while (!(await holds())) {
    if (Date.now() > deadline) throw new Error(`Waited in vain for ${what}`);
    await sleep(LOOK_EVERY_MS);
  }
}

const isOverlay = (page: Page) => page.url().endsWith("#overlay");

/** The stand-in opens pages of its own for a moment; those show neither a file nor a web address. */
const showsWindow = (page: Page) => /^(file|https?):/.test(page.url());

function newestPage(context: BrowserContext, isWanted: (page: Page) => boolean): Page {
  const page = context.pages().findLast(isWanted);
  if (!page) throw new Error("No window shows a page");
  return page;
}

const windowPage = (context: BrowserContext) =>
  newestPage(context, (page) => showsWindow(page) && !isOverlay(page));

async function overlayPage(context: BrowserContext): Promise<Page> {
  await until("the overlay", async () => context.pages().some(isOverlay));
  return newestPage(context, isOverlay);
}

/** Answers when the first window has loaded its page. */
export async function launchApp(options: LaunchOptions): Promise<RunningApp> {
  const { server, dataFolder, platform = "linux", dark = false, size, args = [] } = options;
  const { entry, execArgv } = shellCommand;
  const switches = ["--headless", `--platform=${platform}`, `--user-data-dir=${dataFolder}`];
  const servers = { NIMBRO_SERVER: server, NIMBRO_GIF_SERVER: server };
  const place = { cwd: appPath, env: { ...process.env, ...options.env, ...servers } };

  const child = fork(entry, [...switches, ...args], {
    ...place,
    execArgv,
    silent: true,
    serialization: "advanced",
  });
  const ended = once(child, "exit").then(([code]): number | null => code);
  let output = "";
  for (const stream of [child.stdout, child.stderr]) {
    stream?.on("data", (part) => {
      output += part;
    });
  }

  async function stop(): Promise<void> {
    if (child.connected) child.disconnect();
    const lastResort = setTimeout(() => child.kill("SIGKILL"), WAIT_MS);
    await ended;
    clearTimeout(lastResort);
  }

  async function startAgain(...more: string[]): Promise<number | null> {
    const command = [...execArgv, entry, ...switches, ...more];
    const [code] = await once(
      spawn(process.execPath, command, { ...place, stdio: "ignore" }),
      "exit",
    );
    return code;
  }

  try {
    const system = await takeControls(child);
    const browser = await chromium.connectOverCDP(await system.drivingAddress(), {
      noDefaults: true,
    });
    const [context] = browser.contexts();
    const [blank] = context?.pages() ?? [];
    if (!context || !blank) throw new Error("Chromium opened no window");
    context.setDefaultTimeout(WAIT_MS);
    const errors = collectErrors(context);

    const hasWindow = async () => (await system.windows()).length > 0;
    async function loaded(): Promise<void> {
      await until("a window", hasWindow);
      await until("the page", async () => !(await system.windows()).some((each) => each.loading));
    }

    if (options.restful) await context.addInitScript(REST_ENDLESS_MOTION);
    await context.addInitScript(KNOWS_TABLES);
    if (!options.tellsNews) await context.addInitScript(NOTHING_IS_NEW);
    await system.setDark(dark);
    await options.before?.(system, blank);
    await system.becomeReady();
    await until("a window", hasWindow);
    if (size) await system.resizeWindow(size.width, size.height);
    await loaded();
    await blank.waitForURL(/^(file|https?):/);

    return {
      get page() {
        return windowPage(context);
      },
      overlayPage: () => overlayPage(context),
      context,
      system,
      errors,
      output: () => output,
      loaded,
      startAgain,
      ended,
      stop,
    };
  } catch (cause) {
    await stop();
    throw new Error(`The app did not start. It wrote:\n${output}`, { cause });
  }
}
