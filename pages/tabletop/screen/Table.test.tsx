import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { aTable } from "../../../tests/tabletopRecords";
import { Table } from "./Table";

test("Escape leads away from a table that is still loading, and from one that is gone", async () => {
  signIn();
  const answer = host.holds("campfire.request");
  const onLeave = vi.fn();
  const { id } = aTable().campaign;
  render(<Table campaignId={id} me={aUser()} callId={null} placeName={null} onLeave={onLeave} />);
  const leave = () => fireEvent.keyDown(document.body, { key: "Escape" });
  screen.getByText("Lighting the campfire…");
  leave();
  await answer({ ok: false, error: "not_found", message: "" });
  await settle();
  screen.getByText("This campaign isn't available (anymore).");
  leave();
  expect(onLeave).toHaveBeenCalledTimes(2);
});

test("a table that has loaded takes no focus from who writes in a chat beside it", async () => {
  signIn();
  const answer = host.holds("campfire.request");
  const { id } = aTable().campaign;
  render(
    <>
      <Table campaignId={id} me={aUser()} callId={null} placeName={null} onLeave={() => {}} />
      <textarea aria-label="Beside it" />
    </>,
  );
  const field = screen.getByRole("textbox", { name: "Beside it" });
  field.focus();
  await answer(ok(aTable()));
  await settle();
  screen.getByRole("toolbar", { name: "Table tools" });
  expect(document.activeElement).toBe(field);
});
