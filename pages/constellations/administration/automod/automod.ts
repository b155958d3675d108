// What a constellation keeps out by itself. Each call answers all that there is to it.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import {
  type AutoModLogEntry,
  type AutoModSettings,
  type AutoModState,
  autoModState,
} from "../../../../bridge/records/constellations/AutoMod";
import { reuse } from "../../../foundation/answers/reuse";
import { showToast } from "../../../foundation/toast";
import { ask } from "../../basics/request";
import { pageCopy } from "../basics/pageCopy";

const pathOf = (id: string) => `/${id}/automod`;

export const automod = pageCopy(
  "automod",
  (id) => ask(autoModState, "GET", pathOf(id)),
  "constellation:updated",
  "nightwatch:changed",
);

type State = AutoModState | null;

/** One after the other, since each answers the whole. Tells whether it has worked. */
async function send(
  id: string,
  call: (newest: State) => Promise<ApiResult<AutoModState>>,
  show?: (old: State) => State,
): Promise<boolean> {
  const copy = automod.of(id);
  const answer = await copy.change("automod", { show, send: call, take: reuse, tell: showToast });
  if (answer && !answer.ok) void copy.load();
  return answer?.ok === true;
}

/** Shows at once. `change` gives the fields that are new, and may run again on newer settings. */
export const changeAutomod = (
  id: string,
  change: (old: AutoModSettings) => Partial<AutoModSettings>,
): Promise<boolean> =>
  send(
    id,
    (newest) => ask(autoModState, "PUT", pathOf(id), newest ? change(newest.settings) : {}),
    (old) => old && { ...old, settings: { ...old.settings, ...change(old.settings) } },
  );

/** Lets a message through, or somebody new write. */
export async function undo(id: string, { action, target, details }: AutoModLogEntry) {
  const { heldId } = details;
  const isWait = action === "automod_wait";
  const way = isWait ? target && `wait/${target.id}/waive` : heldId && `held/${heldId}/release`;
  if (way) await send(id, () => ask(autoModState, "POST", `${pathOf(id)}/${way}`));
}
