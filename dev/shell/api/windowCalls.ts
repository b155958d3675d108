// Plays what the package `koffi` reaches on Windows: the functions of the system that look at windows.
// The real package still reads their definitions, and refuses one that it would refuse there.
import koffi from "koffi";
import { BrowserWindow } from "./BrowserWindow";
import { type Program, programs, putInFront } from "./programs";

const programWith = (handle: number): Program | undefined =>
  programs.running.find(({ window }) => window?.handle === handle);

const ownWindow = (handle: number) => BrowserWindow.getAllWindows().find(({ id }) => id === handle);

/** As `koffi` calls them: what a function hands back goes into a list or buffer that it is given. */
const user32 = {
  GetForegroundWindow: () =>
    programs.foreground ?? BrowserWindow.getAllWindows().find((each) => each.isFocused())?.id ?? 0,

  GetWindowThreadProcessId(handle: number, pid: Uint32Array): number {
    pid[0] = programWith(handle)?.pid ?? (ownWindow(handle) ? process.pid : 0);
    return pid[0] && 1;
  },

  GetWindowRect(handle: number, sides: Int32Array): boolean {
    const bounds = programWith(handle)?.window?.bounds ?? ownWindow(handle)?.getBounds();
    if (!bounds) return false;
    const { x, y, width, height } = bounds;
    sides.set([x, y, x + width, y + height]);
    return true;
  },

  SetForegroundWindow(handle: number): boolean {
    if (!programWith(handle)) return false;
    putInFront(handle);
    return true;
  },

  GetKeyboardLayout: () => 0x4090409,
  /** Tells no key's place: the keyboard is an American one, which the app has to take it for. */
  MapVirtualKeyExW: () => 0,
};

/** A process that is open has its own number as its handle. */
const kernel32 = {
  OpenProcess: (_rights: number, _inherit: boolean, pid: number) =>
    programs.running.some((each) => each.pid === pid) ? pid : 0,

  QueryFullProcessImageNameW(pid: number, _flags: number, name: Buffer, length: Uint32Array) {
    const program = programs.running.find((each) => each.pid === pid);
    length[0] = name.write(`C:\\Programs\\${program?.exe}`, "utf16le") / 2;
    return true;
  },

  CloseHandle: () => true,
};

const LIBRARIES = new Map<string, object>([
  ["user32.dll", user32],
  ["kernel32.dll", kernel32],
]);

function nameIn(definition: string): string {
  // A name can be defined only once, and the host may have been loaded before.
  koffi.reset();
  return koffi.proto(definition).name;
}

export function load(library: string) {
  const functions = new Map(Object.entries(LIBRARIES.get(library) ?? {}));
  return {
    func(definition: string) {
      const played = functions.get(nameIn(definition));
      if (!played) throw new Error(`"${library}" has no such function here: ${definition}`);
      return played;
    },
  };
}
