// The keys of somebody who types on, unaware of what has come or gone under their hands.
import { takeKeys, wasWriting } from "./stack";

const DEAF_MS = 600;

let end = () => {};

export const giveKeysBack = () => end();

/** They do nothing until none has been pressed, or held down, for a while. */
export function takeStrayKeys(): void {
  giveKeysBack();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(stop, DEAF_MS);
  };
  const stop = takeKeys(wait, wait);
  end = () => {
    clearTimeout(timer);
    stop();
  };
  wait();
}

/**
 * For a layer that goes. No letter closes one: whoever has just typed one in it writes on, and would do
 * so in what the focus returns to.
 */
export function takeKeysMeantFor(layer: HTMLElement): void {
  if (!wasWriting() || !layer.querySelector("input:focus, textarea:focus")) return;
  // An effect that runs twice takes no layer away.
  queueMicrotask(() => layer.isConnected || takeStrayKeys());
}
