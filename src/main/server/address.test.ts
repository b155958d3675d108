import { expect, test, vi } from "vitest";
import { serverUrl } from "./address";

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
  [false, "http://127.0.0.1:9"],
  [true, "https://api.nimbro.example"],
])("with release %s, a server named at start gives %s", async (release, origin) => {
  vi.resetModules();
  vi.stubEnv("NIMBRO_SERVER", "http://127.0.0.1:9");
  vi.doMock("../../../bridge/build", () => ({
    build: { release, server: "https://api.nimbro.example" },
  }));
  expect((await import("./address")).API_URL).toBe(origin);
});
