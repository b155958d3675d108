import { createStore } from "zustand";
import { createTimer } from "./timer";

/** Holds what shows for a while and then goes by itself. */
export function createPassing<Value>(lastsMs: number) {
  const store = createStore<Value | null>(() => null);
  const expiry = createTimer();

  function hide(): void {
    expiry.clear();
    store.setState(null, true);
  }

  return {
    store,
    hide,
    show(value: Value): void {
      store.setState(value, true);
      expiry.set(hide, lastsMs);
    },
  };
}
