// The part of `system` in which the app shows up outside its windows: notifications, its icon in
// the taskbar or dock, the save dialog, and what there is to capture.
import { app, startAgain } from "./api/app";
import { BrowserWindow } from "./api/BrowserWindow";
import { type Capturable, capturable } from "./api/desktopCapturer";
import { saveDialogs } from "./api/dialog";
import { choose, outline } from "./api/Menu";
import { activate, activateOld, type Notification, notificationArea } from "./api/Notification";
import { inner, newEvent } from "./api/offer";
import { capturing, grantedCaptures } from "./api/session";
import { outside } from "./api/shell";

/** The newest one with this title. */
function notificationTitled(title: string): Notification {
  const found = [...notificationArea.shown].findLast((each) => each[inner].look.title === title);
  if (!found) throw new Error(`No notification is titled "${title}"`);
  return found;
}

/** How a notification is pressed: on a button, by sending a reply, or else on itself. */
interface How {
  button?: string;
  reply?: string;
}

/** What Windows tells the app of it. Only toasts that describe themselves carry words of the app's. */
function pressOf(title: string, { button, reply }: How): Electron.ActivationArguments {
  const { look, presses } = notificationTitled(title)[inner];
  if (reply !== undefined) {
    if (!look.hasReply) throw new Error(`"${title}" has no reply box`);
    return { type: "reply", arguments: presses?.reply ?? "type=reply", reply };
  }
  if (button === undefined) return { type: "click", arguments: presses?.click ?? "type=click" };
  const actionIndex = presses?.buttons.findIndex(({ label }) => label === button) ?? -1;
  const pressed = presses?.buttons[actionIndex];
  if (!pressed) throw new Error(`"${title}" has no button "${button}"`);
  return { type: "action", arguments: pressed.arguments ?? "", actionIndex };
}

const notifications = {
  setNotificationArea(exists: boolean) {
    notificationArea.exists = exists;
  },
  refuseToasts(refused: boolean) {
    notificationArea.refusesToasts = refused;
  },
  /** Those that a person can see, oldest first. An icon is a file's path or a data address. */
  notifications: () =>
    [...notificationArea.shown].map(({ [inner]: { look } }) => ({
      ...look,
      icon: typeof look.icon === "object" ? look.icon[inner].path : look.icon,
    })),
  pressNotification(title: string, button?: string) {
    const pressed = notificationTitled(title);
    if (button === undefined) pressed.emit("click");
    else activate(pressOf(title, { button }));
    pressed.close();
  },
  replyToNotification(title: string, reply: string) {
    const answered = notificationTitled(title);
    const press = pressOf(title, { reply });
    answered.emit("reply", newEvent({ reply }));
    activate(press);
    answered.close();
  },
  dismissNotification: (title: string) => notificationTitled(title).close(),
  /** It leaves the screen. Windows keeps it in the notification centre. */
  timeOutNotification: (title: string) =>
    void notificationTitled(title).emit("close", newEvent({ reason: "timedOut" as const })),

  /** Windows keeps toasts longer than the app runs: this one can be pressed in a later run. */
  keepPress: pressOf,
  /** Before the app is ready, it is what started it. */
  pressOldToast: activateOld,
};

const appIcon = {
  /** In the forms of Windows, of macOS and of other systems. */
  badge: () => ({
    taskbar: BrowserWindow.getAllWindows()[0]?.[inner].state.taskbarBadge ?? null,
    dock: app.dock[inner].badge,
    count: app[inner].badgeCount,
  }),
  jumpList: () => [...app[inner].tasks],
  /** What the running app hears of the start that Windows makes for a task. */
  chooseInJumpList(title: string) {
    const task = app[inner].tasks.find((each) => each.title === title);
    if (!task) throw new Error(`The jump list has no task "${title}"`);
    const args = task.arguments.match(/"[^"]*"|\S+/g) ?? [];
    const argv = [task.program, ...args.map((arg) => arg.replaceAll('"', ""))];
    startAgain({ argv, folder: process.cwd() });
  },
  dockMenu: () => outline(app.dock[inner].menu),
  chooseInDock: (label: string) => choose(app.dock[inner].menu, label),
};

const files = {
  saveDialogs: () =>
    [...saveDialogs.open].map(({ windowId, suggested }) => ({ windowId, suggested })),
  /** Answers the oldest one; null cancels it. */
  answerSaveDialog(path: string | null) {
    const [oldest] = saveDialogs.open;
    if (!oldest) throw new Error("No save dialog is open");
    oldest.answer(path);
  },
  shownInFolder: () => [...outside.revealed],
};

const capture = {
  /** With null, the system refuses to list any. */
  setCaptureSources(sources: Capturable[] | null) {
    capturable.sources = sources;
  },
  /** A window is closed, or a screen unplugged: what captures it ends. */
  closeCaptureSource(name: string) {
    const source = capturable.sources?.find((each) => each.name === name);
    if (!source) throw new Error(`Nothing to capture is named "${name}"`);
    capturable.sources = capturable.sources?.filter((each) => each !== source) ?? null;
    capturing.emit("ended", source.id);
  },
  /** What the host has let its pages capture. */
  captures: () => [...grantedCaptures],
};

export const desktopControls = { ...notifications, ...appIcon, ...files, ...capture };
