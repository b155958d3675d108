import { expect, test, vi } from "vitest";
import { PHOTO_MAX_BYTES } from "../../../bridge/uploads";
import { centred, movedTo, placeOf, reframeFor, zoomedTo } from "./framing";
import { readPhoto } from "./readPhoto";

const aFile = (type: string, size: number) => new File([new Uint8Array(size)], "me", { type });

test.each([
  ["image/bmp", 3, { error: "Choose a JPG, PNG, WebP or GIF photo." }],
  [
    "image/jpeg",
    PHOTO_MAX_BYTES + 1,
    { error: "That photo is too big. Photos can be up to 8 MB." },
  ],
  [
    "image/gif",
    3,
    { type: "image/gif", data: new ArrayBuffer(3), src: "data:image/gif;base64,AAAA" },
  ],
])("reading a file of the type %s with %i bytes", async (type, size, picked) => {
  expect(await readPhoto(aFile(type, size))).toEqual(picked);
});

test("a file of just the greatest size is tried, and one that has gone is reported", async () => {
  const file = aFile("image/png", PHOTO_MAX_BYTES);
  vi.spyOn(file, "arrayBuffer").mockRejectedValue(new Error("Gone"));
  expect(await readPhoto(file)).toEqual({ error: "Couldn't open that photo. Try another one." });
});

const wide = centred(640, 480);
const inCorner = movedTo(zoomedTo(wide, 2), 999, 999);
const afterKey = (key: string, shiftKey = false, framing = zoomedTo(centred(90, 90), 2)) =>
  reframeFor({ key, shiftKey })?.(framing) ?? framing;

test.each([
  ["a wide picture starts with its middle", wide, [-53.33, 0, 426.67, 320]],
  ["a tall one too", centred(100, 200), [0, -160, 320, 640]],
  ["it stops at its edges", movedTo(wide, -999, 50), [-106.67, 0, 426.67, 320]],
  ["zoomed, it reaches the corner", inCorner, [0, 0, 853.33, 640]],
  ["zooming out pulls it back", zoomedTo(inCorner, 0.2), [0, 0, 426.67, 320]],
  ["zooming in keeps the centre", zoomedTo(inCorner, 9), [-160, -160, 1706.67, 1280]],
  ["left shows more of the left", afterKey("ArrowLeft"), [-150, -160, 640, 640]],
  ["Shift takes longer steps", afterKey("ArrowDown", true), [-160, -200, 640, 640]],
  ["= zooms like +", afterKey("="), [-192, -192, 704, 704]],
  ["a square has no room at first", afterKey("ArrowUp", false, centred(90, 90)), [0, 0, 320, 320]],
])("framing: %s", (_, framing, box) => {
  expect(Object.values(placeOf(framing))).toEqual(box.map((side) => expect.closeTo(side, 1)));
});
