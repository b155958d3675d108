// The programs that run beside the app on a Windows machine, and their windows. What lists them
// (`windowsPrograms.ts`) and what looks at their windows (`windowCalls.ts`) play the same machine.
import { BrowserWindow, windowList } from "./BrowserWindow";
import { inner } from "./offer";

interface ProgramWindow {
  /** As Windows numbers it. */
  handle: number;
  title: string;
  /** In pixels of the screen. */
  bounds: Electron.Rectangle;
}

export interface Program {
  pid: number;
  /** "GW2-64.exe", as the system writes it. */
  exe: string;
  window?: ProgramWindow;
}

/** In the order in which they were started. */
export const programs = {
  running: [] as Program[],
  /** The handle of the window in front; 0 while none is. Null leaves it to the app's own windows. */
  foreground: null as number | null,
  /** What Steam says that it runs. */
  steamGame: null as { id: number; name: string } | null,
};

let lastNumber = 1000;

const SCREEN = { x: 0, y: 0, width: 1920, height: 1080 };

/** The keyboard goes with it. */
export function putInFront(handle: number): void {
  for (const window of BrowserWindow.getAllWindows()) window.blur();
  programs.foreground = handle;
}

windowList.on("changed", (window) => {
  if (window[inner].state.focused) programs.foreground = null;
});

/** What a journey can do with them. */
export const programControls = {
  /**
   * With a title it has a window, which comes to the front. It fills the screen unless told otherwise.
   * Answers the window's handle.
   */
  startProgram(exe: string, title?: string, bounds = SCREEN): number | undefined {
    const program: Program = { pid: ++lastNumber, exe };
    if (title !== undefined) {
      program.window = { handle: ++lastNumber, title, bounds };
      putInFront(program.window.handle);
    }
    programs.running.push(program);
    return program.window?.handle;
  },
  endProgram(exe: string): void {
    const ended = programs.running.find((each) => each.exe === exe);
    if (!ended) throw new Error(`"${exe}" does not run`);
    programs.running = programs.running.filter((each) => each !== ended);
    if (programs.foreground === ended.window?.handle) programs.foreground = null;
  },
  /** Null puts the app's own window back in front, 0 none at all. */
  bringForward(exe: string | null | 0): void {
    const handle = exe && programs.running.find((each) => each.exe === exe)?.window?.handle;
    if (handle === undefined) throw new Error(`"${exe}" has no window`);
    if (exe === null) BrowserWindow.getAllWindows()[0]?.focus();
    else putInFront(handle || 0);
  },
  playInSteam(game: { id: number; name: string } | null): void {
    programs.steamGame = game;
  },
};
