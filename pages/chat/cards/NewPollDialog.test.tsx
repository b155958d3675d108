import { cleanup, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { renderInChat } from "../../../tests/pages/chat";
import { settle } from "../../../tests/pages/host";
import { button, field, press, said, type } from "../../../tests/pages/person";
import { NewPollDialog } from "./NewPollDialog";

const post = () => button("Post poll");
const texts = () => screen.getAllByRole<HTMLInputElement>("textbox").map(({ value }) => value);

test("a poll needs two different choices, and stays when it is refused", async () => {
  const onCreate = vi.fn(async () => {
    chat.showNotice("Not now.");
    return false;
  });
  const onClose = vi.fn();
  const chat = await renderInChat(<NewPollDialog onCreate={onCreate} onClose={onClose} />);
  await type("Question", " Lunch? ");
  await press("+ Add a choice");
  for (const [place, text] of ["Pizza", " Pizza ", " "].entries()) {
    await type(`Choice ${place + 1}`, text);
  }
  expect(post().disabled).toBe(true);
  await settle(() => fireEvent.submit(post()));
  await type("Choice 3", "Sushi");
  await settle(() => screen.getByRole("checkbox").click());
  await press("Post poll");
  expect(onCreate.mock.calls).toEqual([["Lunch?", ["Pizza", "Pizza", "Sushi"], true]]);
  expect(texts()).toEqual([" Lunch? ", "Pizza", " Pizza ", "Sushi"]);
  expect(said("alert")).toBe("Not now.");
  expect(onClose).not.toHaveBeenCalled();

  onCreate.mockResolvedValue(true);
  await press("Post poll");
  expect(onClose).toHaveBeenCalledOnce();
});

test("choices come and go, from two to six, and take the focus along", async () => {
  await renderInChat(<NewPollDialog onCreate={async () => true} onClose={() => {}} />);
  expect(screen.queryByRole("button", { name: /Remove/ })).toBeNull();
  for (let count = 2; count < 6; count++) await press("+ Add a choice");
  expect(screen.queryByText("+ Add a choice")).toBeNull();
  expect(document.activeElement).toBe(field("Choice 6"));
  await type("Choice 2", "b");
  await type("Choice 3", "c");
  await press("Remove choice 2");
  expect(texts()).toEqual(["", "", "c", "", "", ""]);
  expect(document.activeElement).toBe(field("Choice 2"));
});

test("a poll that goes out after its dialog was left closes no other dialog", async () => {
  const onClose = vi.fn();
  let answer = (_: boolean) => {};
  const posted = new Promise<boolean>((resolve) => {
    answer = resolve;
  });
  await renderInChat(<NewPollDialog onCreate={() => posted} onClose={onClose} />);
  for (const label of ["Question", "Choice 1", "Choice 2"]) await type(label, label);
  await press("Post poll");
  cleanup();
  await settle(() => answer(true));
  expect(onClose).not.toHaveBeenCalled();
});
