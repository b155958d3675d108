/*
 * Pins down the plain arithmetic behind the tiles: how a picture fits its box, how large tiles and
 * the picture area become, when and from where tiles slide, and how a call's length reads. Nothing
 * is rendered, as the functions take numbers or keys and give back values. The expected numbers
 * follow from constants that the modules keep to themselves, so that changing one there means
 * working out its rows here again.
 */
import { expect, test } from "vitest";
import { callDuration } from "./CallTimer";
import { flipKey, shouldFlip, wayBack } from "./flip";
import { areaHeight, gridFor } from "./grid";
import { cameraFit } from "./picture";

// The smaller shape divided by the larger has to reach 0.74 for "cover". 16:9 in 4:3 gives 1.333 /
// 1.778 = 0.75 and just passes; 4:3 in 2:1 gives 0.667 and fails. Sizes of zero fall back to
// "cover".
test.each([
  ["a wide camera in a 4:3 box", [1280, 720, 400, 300], "cover"],
  ["an upright phone in a wide tile", [720, 1280, 640, 360], "contain"],
  ["a 4:3 camera in a wide tile", [640, 480, 640, 360], "cover"],
  ["a 4:3 camera in a 2:1 box", [640, 480, 640, 320], "contain"],
  ["a wide camera in a square", [1280, 720, 300, 300], "contain"],
  ["a picture that has not come yet", [0, 0, 640, 360], "cover"],
  ["a box that is not laid out", [1280, 720, 0, 0], "cover"],
] as const)("%s", (_, [width, height, boxWidth, boxHeight], fit) => {
  expect(cameraFit(width, height, boxWidth, boxHeight)).toBe(fit);
});

// Expected are columns, rows, height and face. Five large tiles in 1000 px make two rows: (1000 -
// 510 - 10) / 2 = 240, and the face is 0.4 of that, 96. With 25 in 700 px only three rows count,
// which leaves about 57 px each, so the normal height of 91 holds. Twelve on a full screen would
// get a face of 128, which is capped at 112.
test.each([
  [1, "normal", 700, [1, 1, 154, 76]],
  [2, "normal", 400, [2, 1, 130, 76]],
  [4, "normal", 700, [2, 2, 154, 76]],
  [5, "large", 1000, [3, 2, 240, 96]],
  [9, "normal", 2000, [3, 3, 180, 64]],
  [12, "full", 1080, [4, 3, 320, 112]],
  [25, "large", 700, [4, 7, 91, 48]],
] as const)("%d tiles, %s, in a window of %d px", (count, view, windowHeight, expected) => {
  const { columns, rows, height, face } = gridFor(count, view, windowHeight);
  expect([columns, rows, height, face]).toEqual(expected);
});

test("the pictures leave room for the messages below them, unless they fill the screen", () => {
  expect(areaHeight("frame", "full")).toBe("100vh");
  expect(areaHeight("frame", "large")).toBe("max(clamp(300px, 56vh, 620px), 100vh - 370px)");
  expect(areaHeight("frame", "large", true)).toBe("max(clamp(300px, 56vh, 620px), 100vh - 270px)");
  expect(areaHeight("side", "large")).toBe("max(clamp(220px, 38vh, 420px), 100vh - 510px)");
  expect(areaHeight("watch", "large")).toBe("max(clamp(300px, 56vh, 620px), 100vh - 510px)");
  expect(areaHeight("watch", "normal")).toBe("clamp(300px, 40vh, 620px)");
  expect(areaHeight("screen", "large")).toBe("max(clamp(220px, 38vh, 420px), 100vh - 400px)");
  expect(areaHeight("grid", "normal")).toBe("clamp(220px, 38vh, 420px)");
});

test("tiles slide when people come and go, not when they are arranged anew", () => {
  const two = flipKey(["a", "b"], "grid");
  expect(two).toBe("grid|a,b");
  expect(shouldFlip(two, flipKey(["a", "b", "c"], "grid"))).toBe(true);
  expect(shouldFlip(two, two)).toBe(false);
  // The people are the same and only the layout differs, so the keys differ and still nothing
  // slides.
  expect(shouldFlip(two, flipKey(["a", "b"], "pinned"))).toBe(false);
});

test("a tile starts out where it was, and stays still if that is where it is", () => {
  const after = { left: 100, top: 0, width: 200, height: 100 };
  // The tile scales from its middle, so the shift is between the middles: -100 + (400 - 200) / 2 =
  // 0 across and 0 + (200 - 100) / 2 = 50 down.
  expect(wayBack({ left: 0, top: 0, width: 400, height: 200 }, after)).toBe(
    "translate(0px, 50px) scale(2, 2)",
  );
  // Half a pixel of movement and a width ratio of 1.005 are below the limits of 1 px and 0.01.
  expect(wayBack({ left: 100.5, top: 0, width: 201, height: 100 }, after)).toBeUndefined();
});

// Negative and NaN lengths read as zero, fractions are dropped, and hours appear only once there
// are some.
test.each([
  [-3, "0:00"],
  [65.9, "1:05"],
  [3_725, "1:02:05"],
  [Number.NaN, "0:00"],
])("a call of %d seconds reads %s", (seconds, text) => expect(callDuration(seconds)).toBe(text));
