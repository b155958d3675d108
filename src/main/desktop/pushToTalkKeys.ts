// Pages name a key by its place on the keyboard. So does the keyboard hook, by other names and with
// exceptions.
import { loadPackage } from "../basics/packages";
import { isWindows } from "../basics/platform";

type HookKeys = typeof import("uiohook-napi").UiohookKey;

/** The keys that the hook names in another way than pages do, beside letters and digits. */
const NAMES = new Map([
  ["ControlLeft", "Ctrl"],
  ["ControlRight", "CtrlRight"],
  ["ShiftLeft", "Shift"],
  ["AltLeft", "Alt"],
  ["MetaLeft", "Meta"],
  ["OSLeft", "Meta"],
  ["OSRight", "MetaRight"],
]);

/** The hook's number for a key, where it has one. */
export function keyNumber(code: string, keys: HookKeys): number | undefined {
  const name = NAMES.get(code) ?? code.replace(/^(?:Key(?=[A-Z]$)|Digit(?=\d$))/, "");
  return new Map(Object.entries(keys)).get(name);
}

/**
 * The hook's numbers for what Windows calls VK_OEM_1 and so on. Which key writes what, and so is
 * called what, differs from country to country.
 */
const WRITING_KEYS = new Map([
  [0x27, 0xba],
  [0x0d, 0xbb],
  [0x33, 0xbc],
  [0x0c, 0xbd],
  [0x34, 0xbe],
  [0x35, 0xbf],
  [0x29, 0xc0],
  [0x1a, 0xdb],
  [0x2b, 0xdc],
  [0x1b, 0xdd],
  [0x28, 0xde],
  [0x7d, 0xdf],
]);

const MAPVK_VK_TO_VSC = 0;

/** Where a key lies on the keyboard that the program in front goes by. 0 stands for nowhere. */
function readLayout(): (virtualKey: number) => number {
  const user32 = loadPackage("koffi").load("user32.dll");
  const foreground = user32.func("uintptr_t __stdcall GetForegroundWindow()");
  const threadOf = user32.func(
    "uint32_t __stdcall GetWindowThreadProcessId(uintptr_t window, _Out_ uint32_t *pid)",
  );
  const layoutOf = user32.func("uintptr_t __stdcall GetKeyboardLayout(uint32_t thread)");
  const place = user32.func(
    "uint32_t __stdcall MapVirtualKeyExW(uint32_t key, uint32_t kind, uintptr_t layout)",
  );
  return (virtualKey) => {
    const layout = layoutOf(threadOf(foreground(), Uint32Array.of(0)));
    return place(virtualKey, MAPVK_VK_TO_VSC, layout);
  };
}

/**
 * Gives the number that `keyNumber` has for a key that the hook has heard. On Windows the hook takes
 * every keyboard for an American one: a German "ö" would be the key left of 1.
 */
export function createKeyReader({ UiohookKey }: { UiohookKey: HookKeys }) {
  const virtualKeys = new Map(WRITING_KEYS);
  for (const [name, number] of Object.entries(UiohookKey)) {
    if (name.length === 1) virtualKeys.set(number, name.charCodeAt(0));
  }
  let placeOf = (_virtualKey: number) => 0;
  try {
    if (isWindows) placeOf = readLayout();
  } catch (error) {
    console.error("Push to talk: the keyboard's layout can't be read:", error);
  }
  return (heard: number): number => {
    // The number pad has a second set of numbers, for while Num Lock is off or Shift is held.
    if (heard >> 8 === 0xee || heard === 0xe04c) return heard & 0xff;
    const virtualKey = virtualKeys.get(heard);
    return (virtualKey && placeOf(virtualKey)) || heard;
  };
}
