import { openSettings as openPage } from "../app/support/settings";
import { comeHome } from "./comeHome";
import type { Props } from "./scene";

/** At home, with the settings open on the page with this name. */
export async function openSettings(props: Props, name: string) {
  const people = await comeHome(props);
  return { people, dialog: await openPage(props.page, name) };
}
