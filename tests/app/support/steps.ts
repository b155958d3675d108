// What people do and see on their way in and out.
import type { FileChooser, Locator, Page } from "playwright-core";
import type { Person } from "../../../dev/server/world/people";
import type { Stage, StartOptions } from "./stage";
import { holdNext } from "./waits";

export const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
export const menuItem = (page: Page, name: string) =>
  page.getByRole("menuitem", { name, exact: true });
export const heading = (page: Page, name: string) =>
  page.getByRole("heading", { name, exact: true });
export const alert = (page: Page, text: string) =>
  page.getByRole("alert").filter({ hasText: text });
export const status = (page: Page, text: string) =>
  page.getByRole("status").filter({ hasText: text });

export const expectFocusOn = (control: Locator) =>
  control.and(control.page().locator(":focus")).waitFor();

/** In the system's dialog, which this control opens. */
export async function chooseFile(
  opener: Locator,
  files: Parameters<FileChooser["setFiles"]>[0],
): Promise<void> {
  const [chooser] = await Promise.all([opener.page().waitForEvent("filechooser"), opener.click()]);
  await chooser.setFiles(files);
}

export const signInForm = (page: Page) => heading(page, "Welcome back!");
export const nameField = (page: Page) => page.getByLabel("Username or email");
export const passwordField = (page: Page) => page.getByLabel("Password", { exact: true });

type Details = Pick<Person, "username" | "password">;

/** Fills in the sign-in form and sends it. */
export async function sendDetails(page: Page, details: Details, { keep = true } = {}) {
  await nameField(page).fill(details.username);
  await passwordField(page).fill(details.password);
  await page.getByRole("checkbox", { name: "Keep me signed in" }).setChecked(keep);
  await button(page, "Log in").click();
}

/** Waits until the main screen is that person's, and is connected. */
export async function arrive(page: Page, { displayName }: Person): Promise<void> {
  const me = page.locator("[data-connected=true]").getByRole("region", { name: "My account" });
  await me.getByText(displayName, { exact: true }).waitFor();
}

/** By the form. The takeoff that follows is cut short. */
export async function signIn(page: Page, person: Person, choice?: { keep: boolean }) {
  const land = await holdNext(page, "takeoff");
  await sendDetails(page, person, choice);
  await land();
  await arrive(page, person);
}

/** The menu below my name. Notices have a button "Settings" too. */
export const openGear = (page: Page) =>
  button(page, "Settings").and(page.locator("[aria-haspopup]")).click();

export async function signOut(page: Page): Promise<void> {
  await openGear(page);
  await menuItem(page, "Log out").click();
  await signInForm(page).waitFor();
}

/** Starts the app where the person is signed in already. Most stories begin here. */
export async function startAs(
  { start }: Pick<Stage, "start">,
  person: Person,
  options?: StartOptions,
) {
  const app = await start({ ...options, signedIn: person });
  await arrive(app.page, person);
  return app;
}

export async function startAsWren(stage: Pick<Stage, "server" | "start">, options?: StartOptions) {
  const wren = stage.server.addPerson({ username: "wren" });
  return { app: await startAs(stage, wren, options), wren };
}

/** After a long cut, the app may pause for ten seconds before it tries the line again. */
export async function putLineBack(server: Stage["server"], page: Page, person: Person) {
  server.putBack();
  await page.locator("[data-connected=true]").waitFor({ timeout: 30_000 });
  await arrive(page, person);
}
