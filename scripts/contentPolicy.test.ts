import { expect, test } from "vitest";
import { readBuildSettings } from "./buildSettings";
import { contentPolicy } from "./contentPolicy";

test.each([
  [true, "https://chat.example.org/api/", "frame-src https://chat.example.org"],
  [true, "https://x; script-src *", "frame-src http://localhost:4000"],
  [false, "https://x.test", "frame-src https://x.test http://localhost:* http://127.0.0.1:*"],
])("release %s with the server %s names it for frames alone", (release, server, frames) => {
  const directives = contentPolicy(readBuildSettings(release, { NIMBRO_SERVER: server }));
  expect(directives.split("; ").filter((line) => /localhost|example|test/.test(line))).toEqual([
    frames,
  ]);
});
