import { expect, onTestFinished, test, vi } from "vitest";
import { joinWorlds } from "./joinWorlds";

type Subscribe = (listener: () => void) => void;

/** A new document, whose page hands a listener to its bridge. */
function load() {
  const finalizers: (() => void)[] = [];
  vi.stubGlobal("window", globalThis);
  vi.stubGlobal("document", new EventTarget());
  vi.stubGlobal(
    "FinalizationRegistry",
    class {
      constructor(readonly finalize: (held: unknown) => void) {}
      register = (_target: object, held: unknown) => finalizers.push(() => this.finalize(held));
    },
  );

  const listener = vi.fn();
  const subscribe = vi.fn<Subscribe>();
  joinWorlds("to-bridge", "to-page", subscribe);
  // Each new page world numbers from 1, so `listener` is number 1 in both documents and a release
  // that went astray would hit the wrong one.
  joinWorlds<Subscribe>("to-page", "to-bridge", () => {})(listener);
  return {
    listener,
    tell: () => subscribe.mock.lastCall?.[0](),
    collect: () => finalizers.map((finalize) => finalize()),
  };
}

test("a function is let go with its own document's garbage, not with that of the one before", () => {
  onTestFinished(() => void vi.unstubAllGlobals());
  const before = load();
  const reloaded = load();

  before.collect();
  reloaded.tell();
  expect(reloaded.listener).toHaveBeenCalledOnce();

  reloaded.collect();
  reloaded.tell();
  expect(reloaded.listener).toHaveBeenCalledOnce();
});
