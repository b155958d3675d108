import { button } from "../app/support/steps";
import { comeHome } from "./comeHome";
import type { Props } from "./scene";

/** At home, with the settings open on the page with this name. */
export async function openSettings(props: Props, page: string) {
  const people = await comeHome(props);
  await button(props.page, "Settings").first().click();
  await props.page.getByRole("menuitem", { name: "Settings" }).click();
  const dialog = props.page.getByRole("dialog", { name: "Settings" });
  await dialog.getByRole("button", { name: page, exact: true }).click();
  return { people, dialog };
}
