// What Windows tells of the windows of every program.
import type { Rectangle } from "electron";
import { loadPackage } from "../../basics/packages";
import { isWindows } from "../../basics/platform";

const PROCESS_QUERY_LIMITED_INFORMATION = 0x1000;
/** In units of UTF-16. */
const PATH_MAX = 520;

/**
 * Throws if the package, a library or one of the functions can't be had; `systemWindows` turns
 * that into null.
 */
function bind() {
  const { load } = loadPackage("koffi");
  const user32 = load("user32.dll");
  const kernel32 = load("kernel32.dll");
  const call = {
    foreground: user32.func("uintptr_t __stdcall GetForegroundWindow()"),
    process: user32.func(
      "uint32_t __stdcall GetWindowThreadProcessId(uintptr_t window, _Out_ uint32_t *pid)",
    ),
    bounds: user32.func(
      "bool __stdcall GetWindowRect(uintptr_t window, _Out_ int32_t *leftTopRightBottom)",
    ),
    focus: user32.func("bool __stdcall SetForegroundWindow(uintptr_t window)"),
    open: kernel32.func(
      "uintptr_t __stdcall OpenProcess(uint32_t rights, bool inherit, uint32_t pid)",
    ),
    name: kernel32.func(
      "bool __stdcall QueryFullProcessImageNameW(uintptr_t process, uint32_t flags, _Out_ uint8_t *name, _Inout_ uint32_t *length)",
    ),
    close: kernel32.func("bool __stdcall CloseHandle(uintptr_t handle)"),
  };

  // `length` goes in as the room in the buffer and comes out as the units written, without the
  // closing zero. A unit is two bytes, so a path of 30 units is read from the first 60 of the 1040
  // bytes.
  function programPath(process: number): string {
    const name = Buffer.alloc(PATH_MAX * 2);
    const length = Uint32Array.of(PATH_MAX);
    if (!call.name(process, 0, name, length)) return "";
    return name.toString("utf16le", 0, (length[0] ?? 0) * 2);
  }

  return {
    /** The handle of the window in front; 0 while there is none. */
    foreground: (): number => call.foreground(),

    // Stays 0 if Windows knows no such window, as `pid` is then left as it was.
    processOf(window: number): number {
      const pid = Uint32Array.of(0);
      call.process(window, pid);
      return pid[0] ?? 0;
    },

    /** The file name of a process's program, in small letters. */
    programOf(pid: number): string | null {
      // Windows may refuse to open a process, or it may have ended: that gives null. An opened
      // handle stays taken until it is closed, hence the `finally`.
      const process = call.open(PROCESS_QUERY_LIMITED_INFORMATION, false, pid);
      if (!process) return null;
      try {
        // "C:\Games\Foo.EXE" becomes "foo.exe"; a path that couldn't be read is empty and becomes
        // null.
        return programPath(process).split("\\").at(-1)?.toLowerCase() || null;
      } finally {
        call.close(process);
      }
    },

    /** In pixels of the screen. */
    boundsOf(window: number): Rectangle | null {
      const sides = new Int32Array(4);
      if (!call.bounds(window, sides)) return null;
      // Windows gives edges, not a size: -1920, 0, 0, 1080 becomes x -1920, y 0, width 1920,
      // height 1080.
      const [left = 0, top = 0, right = 0, bottom = 0] = sides;
      return { x: left, y: top, width: right - left, height: bottom - top };
    },

    // Windows may refuse this, and the caller isn't told.
    focus(window: number): void {
      call.focus(window);
    },
  };
}

export type SystemWindows = ReturnType<typeof bind>;

/**
 * Undefined until first asked for; null once that has failed.
 */
let bound: SystemWindows | null | undefined;

/** Null where Windows can't be asked, for the rest of the run. */
export function systemWindows(): SystemWindows | null {
  if (bound !== undefined) return bound;
  // Set before the attempt, so that a failed one leaves null behind and isn't repeated.
  bound = null;
  if (!isWindows) return bound;
  try {
    bound = bind();
  } catch (error) {
    console.error("[overlay] window checks are unavailable", error);
  }
  return bound;
}
