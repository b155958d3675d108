import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { until } from "../../../tests/until";
import { EmojiPicker } from "./EmojiPicker";

vi.mock("./picker/Panel", () => Promise.reject(new Error("Unreadable")));

test("a picker whose code can't be read closes, and the failure is reported", async () => {
  const reported = vi.spyOn(globalThis, "reportError").mockImplementation(() => {});
  const onClose = vi.fn();
  render(<EmojiPicker userId="wren" label="Add a reaction" onPick={() => {}} onClose={onClose} />);
  await until(() => expect(onClose).toHaveBeenCalled());
  expect(reported).toHaveBeenCalled();
});
