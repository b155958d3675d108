// From a press of a key or a mouse button to a push-to-talk binding.
import { isPttKey } from "../../../bridge/pttKey";
import { isMac } from "../platform";

export interface PttBinding {
  key: string;
  label: string;
}

/** Nobody could work the app without these. */
const REFUSED = ["Escape", "Enter", "Tab", "Backspace", "Delete", "NumpadEnter"];

const ALT = isMac ? "Option" : "Alt";
const META = isMac ? "⌘" : "Windows";

const LABELS = new Map(
  Object.entries({
    Backquote: "`",
    Minus: "-",
    Equal: "=",
    BracketLeft: "[",
    BracketRight: "]",
    Backslash: "\\",
    Semicolon: ";",
    Quote: "'",
    Comma: ",",
    Period: ".",
    Slash: "/",
    Space: "Space",
    CapsLock: "Caps Lock",
    ControlLeft: "Left Ctrl",
    ControlRight: "Right Ctrl",
    ShiftLeft: "Left Shift",
    ShiftRight: "Right Shift",
    AltLeft: `Left ${ALT}`,
    AltRight: `Right ${ALT}`,
    MetaLeft: `Left ${META}`,
    MetaRight: `Right ${META}`,
    ArrowUp: "↑",
    ArrowDown: "↓",
    ArrowLeft: "←",
    ArrowRight: "→",
    PageUp: "Page Up",
    PageDown: "Page Down",
    ScrollLock: "Scroll Lock",
    PrintScreen: "Print Screen",
    NumLock: "Num Lock",
  }),
);

/** Pages number the buttons in one way, the host's input hook in another. */
const MOUSE_BUTTONS = new Map<number, PttBinding>([
  [1, { key: "mouse:3", label: "Mouse wheel click" }],
  [3, { key: "mouse:4", label: "Mouse 4 (back)" }],
  [4, { key: "mouse:5", label: "Mouse 5 (forward)" }],
]);

function labelOf(code: string): string | undefined {
  if (/^(?:Key[A-Z]|Digit\d)$/.test(code)) return code.slice(-1);
  if (code.startsWith("Numpad")) return code.replace("Numpad", "Numpad ");
  if (/^(?:F\d\d?|Home|End|Insert)$/.test(code)) return code;
  return LABELS.get(code);
}

/** Takes the `code` of a keyboard event. Null for a key that cannot be bound. */
export function pttFromKey(code: string): PttBinding | null {
  const key = `key:${code}`;
  const label = labelOf(code);
  return label && isPttKey(key) && !REFUSED.includes(code) ? { key, label } : null;
}

/** Takes the `button` of a mouse event. Null for the two main buttons. */
export const pttFromMouse = (button: number) => MOUSE_BUTTONS.get(button) ?? null;
