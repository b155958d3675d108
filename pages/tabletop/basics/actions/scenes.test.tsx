import { expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { picksPicture } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { uploadScene } from "./scenes";

const FILE = "8e1f0d2c-3b4a-4c5d-9e6f-7a8b9c0d1e2f";

test.each([
  ["crypt.v2.png", [3000, 25_000], "crypt.v2", [3000, 20_000]],
  [`${"x".repeat(80)}.png`, [50, 50], "x".repeat(60), [100, 100]],
  [".png", [null, null], "Scene 2", [1400, 1000]],
])("a scene from a picture: %s", async (file, [width, height], name, [widthPx, heightPx]) => {
  signIn();
  const { cf } = await openAtTable(null);
  host.answers("campfire.upload", ok({ id: FILE, width, height }));
  host.answers("campfire.request", ok({ id: FILE }));
  picksPicture(file);
  await settle(() => uploadScene(cf));
  const changes = host.calls("campfire.request").filter(([method]) => method === "POST");
  expect(
    changes.slice(-2).map(([, path, body]) => [String(path).split("/").slice(4), body]),
  ).toEqual([
    [["scenes"], { name, backgroundFileId: FILE, widthPx, heightPx }],
    [["scenes", FILE, "activate"], {}],
  ]);
  expect(cf.getState().message).toBe("Map ready.");
});
