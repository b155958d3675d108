import { cleanup, configure } from "@testing-library/react";
import { afterEach, vi } from "vitest";
import { readBuildSettings } from "../../scripts/buildSettings";
import { host, nimbro } from "./host";

window.nimbro = nimbro;

// Vite writes its `define` into the code of pages only when it builds them.
Object.assign(globalThis, { __BUILD__: readBuildSettings(false, {}) });

// jsdom is never idle, nor busy.
globalThis.requestIdleCallback = (work) => window.setTimeout(work);
globalThis.cancelIdleCallback = (request) => clearTimeout(request);

// What a browser only reports, a test fails on.
globalThis.reportError = (error) => {
  throw error;
};

// Runs every effect twice, which nothing may mind.
configure({ reactStrictMode: true });

afterEach(() => {
  cleanup();
  host.reset();
  vi.useRealTimers();
  vi.restoreAllMocks();
});
