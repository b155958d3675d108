import { expect, test } from "vitest";
import { readBuildSettings } from "./buildSettings";
import { contentPolicy } from "./contentPolicy";

const LOCAL = "http://localhost:* http://127.0.0.1:*";

test.each([
  [true, "https://chat.example.org/api/", ["frame-src https://chat.example.org"]],
  [true, "https://x; script-src *", ["frame-src http://localhost:4000"]],
  [
    false,
    "https://x.test",
    [
      `img-src 'self' data: blob: nimbro-media: https://i.ytimg.com https://*.giphy.com ${LOCAL}`,
      `connect-src 'self' nimbro-media: wss://*.livekit.cloud https://*.livekit.cloud ${LOCAL} ws://localhost:* ws://127.0.0.1:*`,
      `frame-src https://x.test ${LOCAL}`,
    ],
  ],
])("release %s with the server %s names it for frames alone", (release, server, expected) => {
  const directives = contentPolicy(readBuildSettings(release, { NIMBRO_SERVER: server }));
  expect(directives.split("; ").filter((line) => /localhost|example|test/.test(line))).toEqual(
    expected,
  );
});
