import { render, screen } from "@testing-library/react";
import { useEffect } from "react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../tests/pages/host";
import { button, press, said, wait } from "../../tests/pages/person";
import { signIn } from "../../tests/pages/signIn";
import { aUser, someAppSettings } from "../../tests/records";
import { useAppSettings } from "../foundation/appSettings";
import type { SettingsRequest } from "./basics/pages";
import { AppSection } from "./general/AppSection";
import { PAGES, type PageProps } from "./pageList";
import { SettingsDialog } from "./SettingsDialog";

const me = aUser();
/** The page has eased in, and rests. */
const SOON_MS = 400;

/** Stands in for the page's own content. */
const fill = (page: keyof typeof PAGES, Page: (props: PageProps) => React.ReactNode) =>
  vi.spyOn(PAGES[page], "load").mockResolvedValue({ Page });

/**
 * Requests after the first rerender the same dialog with the same onClose, so its state carries on
 * as it would in the app.
 */
async function open(first: SettingsRequest) {
  signIn(me);
  const onClose = vi.fn();
  const draw = (request: SettingsRequest) => (
    <SettingsDialog me={me} request={request} onClose={onClose} />
  );
  // One test lets a page fail on purpose. The empty handler keeps React from logging errors that a
  // boundary has caught.
  const { rerender } = render(draw(first), { onCaughtError: () => {} });
  await settle();
  return { onClose, request: (next: SettingsRequest) => settle(() => rerender(draw(next))) };
}

/**
 * Found by aria-current, so it tells which page the dialog itself marks as open, whatever the
 * content shows.
 */
const shownPage = () => screen.getByRole("button", { current: "page" }).textContent;
const isAsked = () => screen.queryByRole("alertdialog") !== null;

function Unsaved({ onDirtyChange }: PageProps) {
  // Reports unsaved changes as soon as it is mounted, which spares the tests any typing.
  useEffect(() => onDirtyChange(true), [onDirtyChange]);
  return <input aria-label="About me" />;
}

test("unsaved changes go only once their person has said so, whatever would take them", async () => {
  fill("profile", Unsaved);
  fill("general", () => "All quiet");
  const { onClose, request } = await open({ page: "profile" });

  // Three ways out: another page, closing the dialog, and a request from outside. Each must ask
  // first, and Cancel must leave the profile open for the next round.
  for (const leave of [
    () => press("About"),
    () => press("Close settings"),
    () => request({ page: "general", focus: "quiet-hours" }),
  ]) {
    await leave();
    expect(isAsked()).toBe(true);
    await press("Cancel");
    expect([shownPage(), isAsked()]).toEqual(["Profile", false]);
  }
  expect(onClose).not.toHaveBeenCalled();

  // The focus sits in a field that Discard removes. It must move to the button of the new page and
  // not fall back to the body.
  screen.getByLabelText("About me").focus();
  await request({ page: "general" });
  await press("Discard");
  screen.getByText("All quiet");
  expect(shownPage()).toBe("General");
  expect(document.activeElement).toBe(button("General"));
  // The discarded changes no longer count, so closing goes through without another question.
  await press("Close settings");
  expect(onClose).toHaveBeenCalledOnce();
});

test("what was asked for comes into view and glows, also on another page", async () => {
  vi.useFakeTimers();
  const scrolled: string[] = [];
  vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(function (this: Element) {
    // Records the id, or the text where there is no id. The two targets are found differently:
    // "Camera" by its heading's text, "quiet-hours" by an id that begins with "settings-".
    scrolled.push(this.id || (this.textContent ?? ""));
  });
  fill("voice", () => (
    <section>
      <h2>Camera</h2>
    </section>
  ));
  fill("general", () => <div id="settings-quiet-hours" />);

  const { request } = await open({ page: "voice", focus: "Camera" });
  await wait(SOON_MS);
  // The same page and focus in a new object is no new wish, and must not scroll a second time.
  await request({ page: "voice", focus: "Camera" });
  await wait(SOON_MS);
  expect(scrolled).toEqual(["Camera"]);

  await request({ page: "general", focus: "quiet-hours" });
  await wait(SOON_MS);
  // A focus that matches nothing on the page scrolls nowhere and raises no error.
  await request({ page: "general", focus: "Not here" });
  await wait(SOON_MS);
  expect(scrolled).toEqual(["Camera", "settings-quiet-hours"]);
  expect(document.getElementById("settings-quiet-hours")?.dataset.found).toBe("true");
});

test("a page that does not load leaves the others, and can be tried again", async () => {
  const load = fill("about", () => "Version 1");
  // Overrides the answer that fill() has just set. The same mock is later made to succeed.
  load.mockRejectedValue(new Error("Gone"));
  fill("general", () => "All quiet");
  await open({ page: "about" });
  expect(said("alert")).toBe("Nimbro hit a problem showing this page.");
  await press("General");
  screen.getByText("All quiet");

  // The page is opened again while its load still fails. Only then does the answer change, so it
  // is Try again that brings the content.
  await press("About");
  load.mockResolvedValue({ Page: () => "Version 1" });
  await press("Try again");
  screen.getByText("Version 1");
});

test("what was changed in the system's own settings shows when the dialog opens", async () => {
  // The store and the host's answer are set apart, and the real section is used as the page. The
  // switch can follow the answer only if opening the dialog asks the host again.
  useAppSettings.setState(someAppSettings());
  host.answers("app.getSettings", someAppSettings({ openAtLogin: true }));
  fill("general", AppSection);
  await open({ page: "general" });
  screen.getByRole("switch", { name: "Open Nimbro when my computer starts", checked: true });
});
