// While V is held, what the game master sends in the call goes to one player alone.
import { nothing } from "../../../../bridge/shape";
import { whisperTo } from "../../../calls/basics/actions";
import { useCalls } from "../../../calls/basics/store";
import type { Cf } from "../cf";
import { cf as api } from "../client";

/** One after the other: an end that overtakes its beginning would leave the player with it for ever. */
function tellWhisper(cf: Cf, to: string, on: boolean): void {
  const { ctl } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/whisper`;
  void ctl.change("whisper", { send: () => api.post(path, nothing, { to, on }) });
}

/** Until `held` ends. Then nobody hears of the key any more. */
function watchKey(code: string, held: AbortSignal, letGo: () => void): void {
  const onKeyUp = (event: KeyboardEvent) => {
    // While Cmd is down, macOS tells of no other key that comes up.
    if (event.code === code || event.key === "Meta") letGo();
  };
  // Its person may go on to a message box meanwhile, and doesn't mean to write there what they hold.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.repeat && event.code === code) event.preventDefault();
  };
  const how = { capture: true, signal: held };
  window.addEventListener("keyup", onKeyUp, how);
  window.addEventListener("keydown", onKeyDown, how);
  window.addEventListener("blur", letGo, { signal: held });
}

/** It ends with the key, and when another player is chosen, the call is left or the table closes. */
export async function startWhisper(cf: Cf, { code }: KeyboardEvent): Promise<void> {
  const { whisperTo: to, whispering, say } = cf.getState();
  const { room } = useCalls.getState();
  if (to === null || whispering || !room) return;
  const held = new AbortController();
  const end = () => held.abort();
  const stops = [
    cf.subscribe((table) => table.whisperTo === to || end()),
    useCalls.subscribe((calls) => calls.room === room || end()),
  ];
  watchKey(code, held.signal, end);
  held.signal.addEventListener("abort", () => {
    for (const stop of stops) stop();
    void whisperTo(null);
    if (!cf.getState().whispering) return;
    cf.setState({ whispering: false });
    tellWhisper(cf, to, false);
  });

  const holds = await whisperTo(to);
  if (held.signal.aborted) return;
  if (holds) {
    cf.setState({ whispering: true });
    tellWhisper(cf, to, true);
  } else {
    end();
    say("The call didn’t allow a whisper.");
  }
}
