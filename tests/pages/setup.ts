import { cleanup, configure } from "@testing-library/react";
import { afterEach, vi } from "vitest";
import { host, nimbro } from "./host";

window.nimbro = nimbro;

// Runs every effect twice, which nothing may mind.
configure({ reactStrictMode: true });

afterEach(() => {
  cleanup();
  host.reset();
  vi.useRealTimers();
  vi.restoreAllMocks();
});
