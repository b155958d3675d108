// Plays the package `uiohook-napi`, which hears the keys of every program.
import { EventEmitter } from "node:events";

export const UiohookKey = {};

export const uIOhook = Object.assign(new EventEmitter(), {
  start() {},
  stop() {},
});
