/*
 * Checks that the fallback draws nothing until the overlay's store says it is open, and that an
 * alert ending in its Reload button appears as soon as it does.
 */
import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { settle } from "../../tests/pages/host";
import { said } from "../../tests/pages/person";
import { useOverlay } from "../desktop/overlay/basics/overlay";
import { BrokenOverlay } from "./Overlay";

test("a broken overlay covers the game only while its button can be pressed", async () => {
  render(<BrokenOverlay />);
  expect(said("alert")).toBeUndefined();
  await settle(() =>
    useOverlay.setState(({ state }) => ({ state: { ...state, visible: true, open: true } })),
  );
  expect(said("alert")).toMatch(/Reload$/);
});
