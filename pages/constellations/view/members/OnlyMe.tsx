import { Button } from "../../../foundation/controls/Button";
import { EmptyScene } from "../../../foundation/scenes/EmptyScene";
import { can } from "../../basics/rights";
import { useConstellation, useHere } from "../here";

/** What to do with a constellation that has nobody in it but me, where I can do it. */
export function OnlyMe() {
  const { constellationId, actions } = useHere();
  const isAlone = useConstellation(({ memberCount }) => memberCount === 1);
  const invite = useConstellation((detail) => can(detail, "invite")) && actions.onInvite;
  const set = useConstellation((detail) => can(detail, "manageNebulas")) && actions.onSettings;
  if (!isAlone || !(invite || set)) return null;
  return (
    <EmptyScene
      kind="constellation"
      layout="small"
      title="Your constellation is ready"
      text="It’s quiet with just you. Invite a few friends, then add a voice nebula to hang out in."
      actions={
        <>
          {invite && (
            <Button small onClick={() => invite(constellationId)}>
              Invite friends
            </Button>
          )}
          {set && (
            <Button small look="quiet" onClick={() => set(constellationId, "nebulas")}>
              Add a nebula
            </Button>
          )}
        </>
      }
    />
  );
}
