// What I do with friends, requests and blocks.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { showToast } from "../../../foundation/toast";
import { setOnlineAlertsMode } from "../../../people/basics/account/userSettings";
import { whileBusy } from "../../../people/basics/busy";
import { showRefusal } from "../refusals";
import { useFriendDialogs } from "./dialogs";
import { withOnlineAlert } from "./lists";
import { friendLists } from "./load";
import { thenRefresh } from "./refresh";

/** `run(id, nimbro.friends.accept)`. Answers whether it worked, once the lists show that it did. */
export async function run(
  personId: string,
  action: (personId: string) => Promise<ApiResult<unknown>>,
): Promise<boolean> {
  // A failure is told after the lists have come: a good load clears the line that tells it.
  const answer = answerOf(thenRefresh(action(personId)), showRefusal);
  const result = await whileBusy(personId, answer);
  return result?.ok === true;
}

const CONFIRMED = { remove: "remove", declineRequest: "removeRequest", block: "block" } as const;

/** After a failure the confirmation stays, to try again or to cancel. */
export async function confirmAction(): Promise<void> {
  const { confirm } = useFriendDialogs.getState();
  if (!confirm) return;
  const { kind, person } = confirm;
  const done = await run(person.id, nimbro.friends[CONFIRMED[kind]]);
  // It may have been cancelled, and something else be asked by now.
  const asked = useFriendDialogs.getState().confirm;
  if (done && asked?.kind === kind && asked.person.id === person.id)
    useFriendDialogs.setState({ confirm: null });
}

export async function toggleOnlineAlert(friendId: string, on: boolean): Promise<void> {
  const result = await friendLists.change(friendId, {
    show: (old) => withOnlineAlert(old, friendId, on),
    send: () => nimbro.friends.setOnlineAlert(friendId, on),
    tell: showToast,
  });
  if (result?.ok && result.data.mode) setOnlineAlertsMode(result.data.mode);
}
