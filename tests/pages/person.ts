// What a person does on a page. None of it waits on timers, so a test may hold the clock.
import { createEvent, fireEvent, screen } from "@testing-library/react";
import { vi } from "vitest";
import { settle } from "./host";

export const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);
export const button = (name: string) => screen.getByRole<HTMLButtonElement>("button", { name });

/** The main heading of the screen on top. */
export const heading = () => screen.queryAllByRole("heading", { level: 1 }).at(-1)?.textContent;
export const said = (role: "alert" | "status") => screen.queryByRole(role)?.textContent;
export const alerts = () => screen.queryAllByRole("alert").map(({ textContent }) => textContent);
export const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;

export const type = (label: string, value: string) =>
  settle(() => fireEvent.change(field(label), { target: { value } }));
export const press = (name: string) =>
  settle(() => {
    button(name).focus();
    fireEvent.click(button(name));
  });
export const flip = (name: string) =>
  settle(() => fireEvent.click(screen.getByRole("switch", { name })));
export const wait = (ms: number) => settle(() => vi.advanceTimersByTime(ms));

/** As soon as the page opens the system's dialog for files. */
export const picksFile = (file: File) =>
  vi.spyOn(HTMLInputElement.prototype, "click").mockImplementationOnce(function (
    this: HTMLInputElement,
  ) {
    Object.defineProperty(this, "files", { value: [file] });
    this.dispatchEvent(new Event("change"));
  });

export const picksPicture = (name: string, type = "image/png") =>
  picksFile(new File(["."], name, { type }));

/** Drops one row on the upper or lower half of another. */
export function drag(row: Element, half: "above" | "below", target: Element): void {
  const dataTransfer = new DataTransfer();
  fireEvent.dragStart(row, { dataTransfer });
  const over = createEvent.dragOver(target, { dataTransfer });
  fireEvent(target, Object.assign(over, { clientY: half === "above" ? -1 : 1 }));
  fireEvent.drop(target);
}

export async function logIn(identifier = "mira", password = "glow-on-1"): Promise<void> {
  await type("Username or email", identifier);
  await type("Password", password);
  await press("Log in");
}
