/*
 * Checks how a setting is reduced to an origin, with the local server as the fallback, and that a
 * release ignores the servers named in the environment.
 */
import { expect, test, vi } from "vitest";
import { serverUrl } from "./address";

// Blanks, the default port and the path fall away without a complaint. A socket address is refused
// just like plain words.
test.each([
  [" https://api.nimbro.example:443/v1/ ", "https://api.nimbro.example", 0],
  ["ws://api.nimbro.example", "http://localhost:4000", 1],
  ["no address", "http://localhost:4000", 1],
])("the setting %j gives %s", (setting, origin, complaints) => {
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  expect([serverUrl(setting), complain.mock.calls.length]).toEqual([origin, complaints]);
  complain.mockRestore();
});

test.each([
  [false, "http://127.0.0.1:9", "http://127.0.0.1:8"],
  [true, "https://api.nimbro.example", null],
])("with release %s, servers named at start give %s and %s", async (release, api, gifs) => {
  // Both addresses are worked out while the module loads, so the cache must be cleared and the
  // stubs set before the import.
  vi.resetModules();
  vi.stubEnv("NIMBRO_SERVER", "http://127.0.0.1:9");
  vi.stubEnv("NIMBRO_GIF_SERVER", "http://127.0.0.1:8/");
  vi.doMock("../../../bridge/build", () => ({
    build: { release, server: "https://api.nimbro.example" },
  }));
  const { API_URL, OTHER_GIF_SERVER } = await import("./address");
  expect([API_URL, OTHER_GIF_SERVER]).toEqual([api, gifs]);
});
