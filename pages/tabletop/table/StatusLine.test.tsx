import { act, screen } from "@testing-library/react";
import { expect, onTestFinished, test } from "vitest";
import { signIn } from "../../../tests/pages/signIn";
import { openAtTable } from "../../../tests/pages/tabletop";
import { useReconnecting } from "../../foundation/connection";
import { StatusLine } from "./StatusLine";

test("a table that hears nothing says so, after what its person has just been told", async () => {
  signIn();
  onTestFinished(() => useReconnecting.setState({ showReconnecting: false }));
  const { cf } = await openAtTable(<StatusLine />);
  const line = () => screen.getByRole("status").textContent;
  act(() => useReconnecting.setState({ showReconnecting: true }));
  expect(line()).toBe("Reconnecting to Nimbro…");
  act(() => cf.setState({ message: "Nothing to undo." }));
  expect(line()).toBe("Nothing to undo.");
});
