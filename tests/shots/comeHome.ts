import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import { signIn } from "../app/support/steps";
import type { Props } from "./scene";

/** Signs in among friends, with two weeks of chats behind them. */
export async function comeHome({ page, server, me }: Props) {
  const { people } = liveAmongFriends(server, me);
  await signIn(page, me);
  // What friends stream comes last.
  await page.getByText("Cello practice").first().waitFor();
  return people;
}
