import { cleanup, configure } from "@testing-library/react";
import { afterAll, afterEach, vi } from "vitest";
import { clearUnsentTexts } from "../../pages/chat/basics/unsentTexts";
import { readBuildSettings } from "../../scripts/buildSettings";
import { host, nimbro } from "./host";

window.nimbro = nimbro;

// Vite writes its `define` into the code of pages only when it builds them.
Object.assign(globalThis, { __BUILD__: readBuildSettings(false, {}) });

// happy-dom is never idle, nor busy. A fake clock would replace only the first of the two: it may not.
const waitForRest = (work: IdleRequestCallback) => window.setTimeout(work);
Object.defineProperty(globalThis, "requestIdleCallback", {
  configurable: true,
  get: () => waitForRest,
  set: () => {},
});
globalThis.cancelIdleCallback = (request) => clearTimeout(request);

// happy-dom loads no page into a frame, and writes that down each time. An empty text it takes.
HTMLIFrameElement.prototype.getAttribute = function (name) {
  return name === "srcdoc" ? "" : Element.prototype.getAttribute.call(this, name);
};

// To a browser an animation that is cancelled is no failure; to happy-dom it is, unless somebody hears of it.
const { cancel } = Animation.prototype;
Animation.prototype.cancel = function () {
  this.finished.catch(() => {});
  cancel.call(this);
};

// What a browser only reports, a test fails on.
globalThis.reportError = (error) => {
  throw error;
};

// Runs every effect twice, which nothing may mind. What is waited for may take long on a busy machine.
configure({ reactStrictMode: true, asyncUtilTimeout: 15_000 });

afterEach(() => {
  cleanup();
  // A message box that closes leaves its words to the next.
  clearUnsentTexts();
  host.reset();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// What loads on first use may still be loading, and would fail once the page has gone.
afterAll(() => vi.dynamicImportSettled());
