import { nothing } from "../../../../../bridge/shape";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { useCf, useCfStore } from "../../../basics/cf";
import { cf as api } from "../../../basics/client";
import { LEVEL_MAX } from "../../../rules/numbers";
import { useHub, useHubCopy } from "../hubCopy";

/** For game masters, where the party rises together. */
export function LevelUpParty() {
  const isOffered = useCf(({ isGm, t }) => isGm && t.campaign.settings.leveling !== "xp");
  const isBelow = useHub(({ progress }) => progress.level < LEVEL_MAX);
  return isOffered && isBelow && <RaiseButton />;
}

function RaiseButton() {
  const cf = useCfStore();
  const { send } = useHubCopy();
  const progress = useHub((hub) => hub.progress);
  const [busy, run] = useBusy();

  const raise = () =>
    run(async () => {
      const { ctl, say } = cf.getState();
      const level = progress.level + 1;
      const path = `/campfire/campaigns/${ctl.campaignId}/hub`;
      if (await send(api.patch(path, nothing, { progress: { ...progress, level } })))
        say(`The party reached level ${level}. Everyone can level up from the hub.`);
    });

  return (
    <Button
      look="quiet"
      small
      disabled={busy}
      aria-busy={busy}
      // The second half of a double click would raise it once more, after a quick answer.
      onClick={({ detail }) => detail < 2 && void raise()}
    >
      Level up the party
    </Button>
  );
}
