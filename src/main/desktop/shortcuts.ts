// The jump list of Windows and the dock menu of macOS.
import { app, Menu } from "electron";
import { SHORTCUT_ACTIONS, type ShortcutAction } from "../../../bridge/records/ShortcutAction";
import { forward } from "../basics/events";
import { isMac, isWindows } from "../basics/platform";
import { startArguments } from "../windows/developmentRun";
import { showWindow } from "../windows/mainWindow";

/** A task of the jump list starts the app with this, followed by its action. */
const TASK_SWITCH = "--nimbro-task=";

const SHORTCUT_LABELS: Record<ShortcutAction, { title: string; description: string }> = {
  "new-message": { title: "New message", description: "Start a chat" },
  "status:online": { title: "Set status: Online", description: "Show friends you’re around" },
  "status:away": { title: "Set status: Away", description: "Show friends you’re away" },
  "status:dnd": { title: "Set status: Do not disturb", description: "Silence alerts" },
  "quiet-hours": { title: "Quiet hours…", description: "Turn quiet hours on or off" },
};

/** The newest action that no page has taken. */
let pending: ShortcutAction | null = null;

const taskFromArgv = (argv: readonly string[]): ShortcutAction | null =>
  argv.flatMap((arg) => SHORTCUT_ACTIONS.filter((action) => arg === TASK_SWITCH + action))[0] ??
  null;

export function takePendingShortcut(): ShortcutAction | null {
  const action = pending;
  pending = null;
  return action;
}

/** A page that does not listen yet misses nothing: it takes what is pending when it starts. */
function deliver(action: ShortcutAction): void {
  pending = action;
  showWindow();
  forward({ type: "shortcut", action });
}

/** Delivers the first task of a command line, and says whether there was one. */
export function handleTaskArgv(argv: readonly string[]): boolean {
  const action = taskFromArgv(argv);
  if (action) deliver(action);
  return action !== null;
}

function setJumpList(): void {
  const first = startArguments().map((arg) => `"${arg}"`);
  app.setUserTasks(
    SHORTCUT_ACTIONS.map((action) => ({
      program: process.execPath,
      arguments: [...first, TASK_SWITCH + action].join(" "),
      iconPath: process.execPath,
      iconIndex: 0,
      ...SHORTCUT_LABELS[action],
    })),
  );
}

function setDockMenu(): void {
  const item = (action: ShortcutAction) => ({
    label: SHORTCUT_LABELS[action].title.replace("Set status: ", ""),
    click: () => deliver(action),
  });
  const statuses = SHORTCUT_ACTIONS.filter((action) => action.startsWith("status:"));
  app.dock?.setMenu(
    Menu.buildFromTemplate([
      item("new-message"),
      { label: "Set status", submenu: statuses.map(item) },
      item("quiet-hours"),
    ]),
  );
}

export function setupShortcuts(): void {
  // A later start may have brought a newer one by now.
  pending ??= taskFromArgv(process.argv);
  if (isWindows) setJumpList();
  if (isMac) setDockMenu();
}
