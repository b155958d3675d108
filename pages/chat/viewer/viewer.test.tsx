import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { renderInChat } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { aMessage, anAttachment } from "../../../tests/records";
import { useToast } from "../../foundation/toast";
import { PhotoViewing } from "./PhotoViewing";
import { loadViewer, openPhoto } from "./viewing";

// Loaded ahead, so that no test waits for it.
await loadViewer();

const photo = (name: string, changes = {}) =>
  anAttachment({ id: name, name, kind: "image", width: 80, height: 60, ...changes });
const said = (id: string, ...attachments: ReturnType<typeof photo>[]) =>
  aMessage({ id, attachments });

const [pond, reeds, ridge] = [photo("pond"), photo("reeds"), photo("ridge")];
const first = said("m1", pond, photo("moth", { sticker: true }));
const second = said("m2", reeds, ridge);

/** The dialog's name, and the photo in it. */
function shown() {
  const dialog = screen.queryByRole("dialog");
  const picture = dialog?.querySelector("img[alt]:not([alt=''])");
  return dialog && [dialog.getAttribute("aria-label"), picture?.getAttribute("alt")];
}

const press = (key: string) => settle(() => fireEvent.keyDown(document.body, { key }));

test("the keys go round all photos of the chat, and stickers are none", async () => {
  const chat = await renderInChat(<PhotoViewing />, { messages: [first, second] });
  await settle(() => openPhoto(chat, [reeds, ridge], 1));
  const seen = [shown()];
  for (const key of ["ArrowRight", "ArrowLeft", "ArrowLeft"]) {
    await press(key);
    seen.push(shown());
  }
  expect(seen).toEqual([
    ["Photo 3 of 3 from Theo Lindqvist", "ridge"],
    ["Photo 1 of 3 from Theo Lindqvist", "pond"],
    ["Photo 3 of 3 from Theo Lindqvist", "ridge"],
    ["Photo 2 of 3 from Theo Lindqvist", "reeds"],
  ]);
});

test("a photo stays while others come, and goes with its message", async () => {
  const chat = await renderInChat(<PhotoViewing />, { messages: [first, second] });
  await settle(() => openPhoto(chat, [reeds, ridge], 1));
  await host.sends({ type: "message:new", message: said("m3", photo("dew")) });
  expect(shown()).toEqual(["Photo 3 of 4 from Theo Lindqvist", "ridge"]);

  const remove = (message: typeof first) =>
    host.sends({
      type: "message:updated",
      message: { ...message, deleted: true, attachments: [] },
    });
  await remove(second);
  expect(shown()).toEqual(["Photo 1 of 2 from Theo Lindqvist", "pond"]);
  await remove(first);
  await remove(said("m3"));
  expect(shown()).toBe(null);
});

test("photos of a message that is not loaded stand alone, until it comes", async () => {
  const chat = await renderInChat(<PhotoViewing />, { messages: [first] });
  await settle(() => openPhoto(chat, [reeds, ridge], 0));
  expect(shown()).toEqual(["Photo 1 of 2", "reeds"]);
  expect(screen.queryByText("Show in chat")).toBe(null);
  await host.sends({ type: "message:new", message: second });
  expect(shown()).toEqual(["Photo 2 of 3 from Theo Lindqvist", "reeds"]);
});

test("a double click zooms, and only at fit does a press beside the photo close", async () => {
  const chat = await renderInChat(<PhotoViewing />, { messages: [first] });
  await settle(() => openPhoto(chat, [pond], 0));
  const stage = screen.getByRole("dialog").querySelector("[data-zoomed]") as Element;
  const click = () => settle(() => fireEvent.click(stage));
  const zoom = () => screen.getByRole("group", { name: "Zoom" }).textContent;

  await settle(() => fireEvent.click(stage.firstElementChild as Element));
  await settle(() => fireEvent.doubleClick(stage));
  await click();
  expect(zoom()).toContain("200%");
  await press("0");
  await click();
  expect(shown()).toBe(null);
});

test("a failed save shows above the viewer, and a cancelled one changes nothing", async () => {
  const chat = await renderInChat(<PhotoViewing />, { messages: [first] });
  await settle(() => openPhoto(chat, [pond], 0));
  host.answers("files.save", { ...REFUSED, message: "The disk is full." });
  await settle(() => screen.getByText("Save").click());
  expect(useToast.getState().toast).toBe("The disk is full.");
  expect(chat.store.getState().notice).toBe("The disk is full.");
  host.answers("files.save", { ok: true, data: null });
  await settle(() => screen.getByText("Save").click());
  screen.getByText("Save");

  const answer = host.holds("files.save");
  await settle(() => screen.getByText("Save").click());
  await settle(() => screen.getByRole("button", { name: "Close" }).click());
  await answer({ ...REFUSED, message: "The disk is gone." });
  expect(useToast.getState().toast).toBe("The disk is full.");
  expect(chat.store.getState().notice).toBe("The disk is gone.");
});
