import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { TeamNotice } from "../../../bridge/records/Notice";
import { settle } from "../../../tests/pages/host";
import { press, said, type, wait } from "../../../tests/pages/person";
import { TeamNoticeDialog } from "./TeamNoticeDialog";

const BOX = "Reply to the Nimbro team";
const buttons = () => screen.getAllByRole("button").map(({ textContent }) => textContent);

beforeEach(() => void vi.useFakeTimers());

function open(changes: Partial<TeamNotice> = {}, onReply?: () => Promise<boolean>) {
  const notice = { id: "n", kind: "message", body: "Hello", createdAt: "", allowReply: true };
  const onSeen = vi.fn();
  render(<TeamNoticeDialog notice={{ ...notice, ...changes }} onSeen={onSeen} onReply={onReply} />);
  return onSeen;
}

const takeReply = async () => true;

test.each([
  ["a message", {}, takeReply, "Got it", true],
  ["a message that takes no reply", { allowReply: false }, takeReply, "Got it", false],
  ["a message where nobody takes replies", {}, undefined, "Got it", false],
  ["a warning", { kind: "warning" }, takeReply, "I understand", false],
])("%s is answered as it asks for", (_, changes, onReply, only, hasBox) => {
  open(changes, onReply);
  expect([buttons(), screen.queryByLabelText(BOX) !== null]).toEqual([[only], hasBox]);
  expect(screen.queryByText(/^Questions\? Email/) !== null).toBe(!hasBox);
  expect(document.activeElement?.textContent).toBe(only);
});

test("only its buttons close it, and not the key of somebody who was typing", async () => {
  const onSeen = open();
  const button = document.activeElement as Element;
  // What a key would press, it presses unless that is prevented.
  expect(fireEvent.keyDown(button, { key: "Enter" })).toBe(false);
  await wait(600);
  fireEvent.keyDown(button, { key: "Escape" });
  fireEvent.pointerDown(screen.getByRole("alertdialog").parentElement as Element);
  expect(onSeen).not.toHaveBeenCalled();
  await press("Got it");
  expect(onSeen).toHaveBeenCalledOnce();
});

test("a reply goes out once, without its blanks, and stays when it did not", async () => {
  let answer = (_sent: boolean) => {};
  const onReply = vi.fn(
    (_text?: string) =>
      new Promise<boolean>((resolve) => {
        answer = resolve;
      }),
  );
  open({}, onReply);
  await type(BOX, "  \n ");
  expect(buttons()).toEqual(["Got it"]);
  await type(BOX, " Thank you ");
  await press("Send reply");
  expect([buttons(), screen.getByLabelText(BOX).matches(":disabled")]).toEqual([
    ["Close", "Sending…"],
    true,
  ]);
  await press("Sending…");
  await settle(() => answer(false));
  expect(onReply.mock.calls).toEqual([["Thank you"]]);
  expect(said("alert")).toBe("That didn't send. Check your connection and try again.");
  expect(screen.getByLabelText<HTMLTextAreaElement>(BOX).value).toBe(" Thank you ");
  await press("Send reply");
  expect(said("alert")).toBeUndefined();
});
