// Plays the package `uiohook-napi`, which hears the keys and mouse buttons of every program.
import { EventEmitter } from "node:events";

/** Some of its keys, under its own names and numbers. */
export const UiohookKey = {
  7: 8,
  Q: 16,
  Ctrl: 29,
  Shift: 42,
  ShiftRight: 54,
  Backquote: 41,
  Backslash: 43,
  Space: 57,
  F5: 63,
  Numpad1: 79,
  Numpad5: 76,
  MetaRight: 3676,
} satisfies Partial<typeof import("uiohook-napi").UiohookKey>;

let running = false;

export const uIOhook = Object.assign(new EventEmitter(), {
  start() {
    running = true;
  },
  stop() {
    running = false;
  },
});

type Key = keyof typeof UiohookKey;

function happen(event: string, details: object): void {
  if (running) uIOhook.emit(event, details);
}

/** What somebody presses, whatever program is in front. A key that is held again repeats. */
export const keyControls = {
  holdKey: (key: Key) => happen("keydown", { keycode: UiohookKey[key] }),
  releaseKey: (key: Key) => happen("keyup", { keycode: UiohookKey[key] }),
  /** 3 is the wheel, 4 goes back and 5 forward. */
  holdMouseButton: (button: number) => happen("mousedown", { button }),
  releaseMouseButton: (button: number) => happen("mouseup", { button }),
  /** Whether the app listens to all of them. */
  hearsAllKeys: () => running,
};
