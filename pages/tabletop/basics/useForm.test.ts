import { renderHook } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import { settle } from "../../../tests/pages/host";
import { signIn } from "../../../tests/pages/signIn";
import { keepUnsavedWork, startUnsavedWork } from "../../foundation/answers/unsavedWork";
import { useForm } from "./useForm";

const NOTE = { title: "", text: "" };

beforeEach(() => {
  signIn();
  startUnsavedWork("mira")();
});

function open() {
  const { result, unmount } = renderHook(() => useForm(NOTE, "note"));
  return {
    leave: unmount,
    write: (changes: Partial<typeof NOTE>) => settle(() => result.current.change(changes)),
    says: () => [...Object.values(result.current.fields), result.current.isWritten],
    /** Gives back the way to answer. */
    async send() {
      let answer = (_isTaken: boolean) => {};
      const call = new Promise<boolean>((resolve) => {
        answer = resolve;
      });
      await settle(() => void result.current.send(call));
      return (isTaken: boolean) => settle(() => answer(isTaken));
    },
  };
}

test("what is on its way is not unsaved, but what is typed since or refused is", async () => {
  const { write, says, send } = open();
  await write({ title: "Frog" });
  const answer = await send();
  expect(says()).toEqual(["Frog", "", false]);
  await write({ title: "" });
  expect(says()).toEqual(["", "", true]);
  await write({ title: "Frog" });
  await answer(false);
  expect(says()).toEqual(["Frog", "", true]);
});

test.each<[string, (refuse: () => Promise<void>) => Promise<unknown> | unknown, unknown[]]>([
  ["before it is open again", (refuse) => refuse(), ["Frog", "", true]],
  ["by a pause", () => keepUnsavedWork(), ["Frog", "", true]],
  [
    "after somebody else has signed in",
    (refuse) => {
      signIn();
      return refuse();
    },
    ["", "", false],
  ],
])("refused once its writer has left, %s", async (_, end, found) => {
  const first = open();
  await first.write({ title: "Frog" });
  const answer = await first.send();
  first.leave();
  await end(() => answer(false));
  expect(open().says()).toEqual(found);
});

test("refused in a form that is open again, it takes back nothing that is typed there", async () => {
  const first = open();
  await first.write({ title: "Frog", text: "Hums." });
  const answer = await first.send();
  first.leave();
  const second = open();
  await second.write({ text: "Sleeps." });
  await answer(false);
  expect(second.says()).toEqual(["Frog", "Sleeps.", true]);
});
