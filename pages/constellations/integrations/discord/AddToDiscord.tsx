import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { showToast } from "../../../foundation/toast";
import { useHere } from "../../basics/here";
import { discordApi } from "./bridge";
import { useIsChanging } from "./useBridgeChange";

/** Leads to the page on which the bot is added to a server. */
export function AddToDiscord({ onOpened }: { onOpened: () => void }) {
  const { constellationId } = useHere();
  const isChanging = useIsChanging();
  const [busy, run] = useBusy();

  const open = () =>
    run(async (isWanted) => {
      const answer = await answerOf(discordApi.connect(constellationId), showToast);
      if (!answer?.ok || !isWanted()) return;
      window.open(answer.data.url);
      onOpened();
    });

  return (
    <Button
      small
      disabled={busy || isChanging}
      aria-busy={busy}
      // The second half of a double click would open it again.
      onClick={({ detail }) => detail < 2 && open()}
    >
      Add to Discord
    </Button>
  );
}

export const Waiting = () => (
  <p role="status">Waiting for Discord… finish in your browser, then come back.</p>
);
