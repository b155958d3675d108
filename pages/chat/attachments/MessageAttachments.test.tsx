import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import type { Attachment } from "../../../bridge/records/Attachment";
import { host } from "../../../tests/pages/host";
import { button, press } from "../../../tests/pages/person";
import { anAttachment } from "../../../tests/records";
import { MessageAttachments } from "./MessageAttachments";

const named = (name: string, more?: Partial<Attachment>) =>
  anAttachment({ id: name, name, ...more });
const FILE = named("notes.txt");
const POND = named("pond.png", { kind: "image", width: 4000, height: 3000 });
const REEDS = named("reeds.png", { kind: "image" });
const STICKER = named("moth.webp", { kind: "image", sticker: true });
const VOICE = named("voice.webm", { voice: { durationMs: 2000, peaks: [100] } });
const VIDEO = named("clip.mp4", { video: { width: 64, height: 48, durationMs: 61_600 } });

function show(attachments: Attachment[], onOpenPhoto?: () => void) {
  const onFailure = vi.fn();
  const props = { conversationId: "chat", attachments, onOpenPhoto, onFailure };
  return { ...render(<MessageAttachments {...props} />), onFailure };
}

test("the kinds stand in their order, and several photos are tiles", () => {
  const { container } = show([FILE, VOICE, POND, VIDEO, STICKER, REEDS]);
  const pieces = [...container.querySelectorAll("img, button")].map(
    (piece) => piece.getAttribute("aria-label") ?? piece.getAttribute("src")?.split("chat/")[1],
  );
  expect(pieces).toEqual([
    "moth.webp/full",
    "pond.png/preview",
    "reeds.png/preview",
    "Play video clip.mp4 (1:02)",
    "clip.mp4/poster",
    "Play voice message",
    "Playback speed 1×",
    "Download notes.txt",
  ]);
  expect(screen.getByTitle("pond.png").style.aspectRatio).toBe("176 / 176");
});

test("a photo opens with its message's others, where there is something to open it in", async () => {
  const onOpenPhoto = vi.fn();
  show([STICKER, POND, REEDS], onOpenPhoto);
  await press("Open photo reeds.png");
  expect(onOpenPhoto.mock.calls).toEqual([[[POND, REEDS], 1]]);
});

test("a photo that fails keeps its place", () => {
  show([POND]);
  fireEvent.error(screen.getByRole("img"));
  const { textContent, style } = screen.getByTitle("pond.png");
  expect([textContent, style.aspectRatio]).toEqual(["Photo unavailable", "360 / 270"]);
});

test("a video that can't play is offered as a download", async () => {
  host.answers("files.save", { ok: true, data: null });
  show([VIDEO]);
  await press("Play video clip.mp4 (1:02)");
  fireEvent.error(screen.getByLabelText("clip.mp4"));
  await press("Download it");
  expect(host.calls("files.save")).toEqual([["chat", "clip.mp4", "file", "clip.mp4"]]);
});

test.each([
  ["made", { ok: true, data: { path: "/notes.txt" } }, "Saved · Show in folder", []],
  ["cancelled", { ok: true, data: null }, "TXT · 2 KB", []],
  ["refused", REFUSED, "TXT · 2 KB", [[REFUSED.message]]],
] as const)("a save that is %s", async (_, result, line, failures) => {
  const answer = host.holds("files.save");
  const { container, onFailure } = show([FILE]);
  await press("Download notes.txt");
  expect(button("Download notes.txt").disabled).toBe(true);
  await answer(result);
  expect(button("Download notes.txt").disabled).toBe(false);
  expect([container.textContent, onFailure.mock.calls]).toEqual([`notes.txt${line}`, failures]);
});
