/*
 * Sends requests through `notify` and checks what reaches the host. Fakes for `Image` and the
 * canvas turn each picture into a short text: the image takes its width from its address, the pen
 * notes what was drawn last, and the export returns that note. A text such as "560x28" therefore
 * proves both that a picture was made and its size.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { host } from "../../../tests/pages/host";
import { notified } from "../../../tests/pages/mainScreen";
import { aUser } from "../../../tests/records";
import { setNotificationSettings } from "./gate";
import { clearDesktopNotification, notify, replyHint } from "./notify";
import { badgeImage, faceImage } from "./pictures";

const request = { key: "chat", conversationId: null, title: "Theo", body: "Hello" };

/** Pictures have the width that their address names, and a canvas exports what was put on it. */
beforeEach(() => {
  setNotificationSettings({ enabled: true, preview: true });
  vi.stubGlobal(
    "Image",
    class {
      naturalWidth = 0;
      naturalHeight = 100;
      onload = () => {};
      onerror = () => {};
      set src(address: string) {
        // A word gives NaN, which counts as a failed load, while "300" loads. The handler is
        // picked right here, so it has to be set before `src`, as `loadImage` does.
        this.naturalWidth = Number(address);
        if (address === "slow") return;
        setTimeout(this.naturalWidth ? this.onload : this.onerror);
      }
    },
  );
  let content = "";
  const pen = {
    ...Object.fromEntries(
      ["beginPath", "arc", "clip", "fill", "fillRect"].map((name) => [name, () => {}]),
    ),
    font: "",
    // The first two numbers are the position: 0, 0, 560, 28 leaves "560x28".
    drawImage(_: unknown, ...box: number[]) {
      content = box.slice(2).join("x");
    },
    fillText(text: string) {
      // The second word of the font is its size, so `600 36px "Outfit"` adds "36px".
      content = `${text} ${this.font.split(" ")[1]}`;
    },
  };
  vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(pen as never);
  vi.spyOn(HTMLCanvasElement.prototype, "toDataURL").mockImplementation(() => content);
});

test("a plain request gets the face and the default rich part", async () => {
  await notify(request, aUser());
  expect(notified()).toEqual([
    { ...request, icon: "MO 36px", rich: { kind: "other", attribution: "Nimbro" } },
  ]);
});

// Each picture is 100 high. At 2000 wide, 560 / 2000 gives a height of 28, and 728 / 2000 gives
// 36.4, rounded to 36. One of 300 is narrower than the limit and keeps its size.
test.each([
  ["2000", false, true, "560x28"],
  ["2000", true, true, "728x36"],
  ["300", false, true, "300x100"],
  ["broken", false, true, undefined],
  ["300", false, false, undefined],
])("a picture %s wide, hero %s, previews %s", async (address, hero, preview, picture) => {
  setNotificationSettings({ enabled: true, preview });
  await notify({ ...request, rich: { kind: "live", hero } }, null, address);
  expect(notified()).toEqual([{ ...request, icon: null, rich: { kind: "live", hero, picture } }]);
});

test("news waits no longer than two seconds for its pictures", async () => {
  // The clock must be faked before the request, or the loader's time limit would run on the real
  // one.
  vi.useFakeTimers();
  void notify(request, aUser({ avatarVersion: "slow" }), "slow");
  await vi.advanceTimersByTimeAsync(2000);
  vi.useRealTimers();
  expect(notified()).toMatchObject([{ ...request, icon: "MO 36px" }]);
});

test("a slow picture brings back nothing that was replaced or cleared", async () => {
  // Neither is awaited yet, so both still wait for their picture when one is replaced under its
  // key and the other is cleared.
  const slow = [notify(request, null, "300"), notify({ ...request, key: "read" }, null, "300")];
  await notify({ ...request, body: "Newer" });
  clearDesktopNotification("read");
  await Promise.all(slow);
  expect([notified().map(({ body }) => body), host.calls("notifications.clear")]).toEqual([
    ["Newer"],
    [["read"]],
  ]);
});

test("a photo that fails gives way to the initials; a badge's text shrinks as it grows", async () => {
  expect(await faceImage(aUser({ avatarVersion: "gone" }))).toBe("MO 36px");
  // One, two and three characters pick 20, 16 and 12 pixels; 100 is written as "99+".
  expect([7, 42, 100].map(badgeImage)).toEqual(["7 20px", "42 16px", "99+ 12px"]);
});

test("a cut leaves no half of an emoji", () => {
  // The owl takes two code units, so the text has 39 and the limit of 38 falls inside it. The
  // whole owl goes and 37 letters stay.
  expect(replyHint(`${"a".repeat(37)}🦉`)).toBe(`${"a".repeat(37)} · Ctrl+Enter sends`);
});
