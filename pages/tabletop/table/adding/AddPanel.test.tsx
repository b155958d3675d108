import { expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { field, picksPicture, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aTable, aToken } from "../../../../tests/tabletopRecords";
import { AddPanel } from "./AddPanel";

const HIDDEN = "Place hidden (GM layer: players don't see them)";

/** The newest token that was asked for. The list of monsters is asked for too, at its own time. */
const placed = () =>
  host.calls("campfire.request").findLast(([, path]) => String(path).endsWith("/tokens"))?.[2];

test("the switch turns back when the server refuses, and a player's character is never hidden", async () => {
  signIn();
  const bramble = aCharacter({ portraitFileId: "11111111-0000-4000-8000-000000000000" });
  const { cf } = await openAtTable(
    <AddPanel />,
    aTable({ myRole: "gm", tokens: [], characters: [bramble] }),
  );
  const answer = host.holds("campfire.request");
  field(HIDDEN).click();
  expect(field(HIDDEN).checked).toBe(true);
  await press("Place: Bramble");
  expect(placed()).toEqual({
    x: 0,
    y: 0,
    characterId: bramble.id,
    imageFileId: bramble.portraitFileId,
    controlledBy: [bramble.ownerId],
    layer: "tokens",
  });
  await answer(NOT_REACHED);
  expect([field(HIDDEN).checked, cf.getState().message]).toEqual([false, NOT_REACHED.message]);

  host.answers("campfire.request", ok(aToken({ characterId: bramble.id })));
  await press("Place: Bramble");
  await press("Place another: Bramble");
});

test("a picture is placed as the switch stands once it has been uploaded", async () => {
  signIn();
  await openAtTable(<AddPanel />, aTable({ myRole: "gm", tokens: [] }));
  picksPicture("Dragon.png");
  const uploaded = host.holds("campfire.upload");
  await press("Upload a token picture");
  host.answers("campfire.request", ok(null));
  await settle(() => field(HIDDEN).click());
  await uploaded(ok({ id: "11111111-0000-4000-8000-000000000000" }));
  expect(placed()).toMatchObject({
    name: "Dragon",
    layer: "gm",
  });
});
