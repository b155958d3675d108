/*
 * Greets somebody who is alone in their constellation with the next steps they have the right to
 * take. Each step opens the settings at its own section, and without a right to either nothing is
 * drawn.
 */
import { Button } from "../../../foundation/controls/Button";
import { EmptyScene } from "../../../foundation/scenes/EmptyScene";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { openSettings } from "../../basics/settings";

/** What to do with a constellation that has nobody in it but me, where I can do it. */
export function OnlyMe() {
  const { constellationId } = useHere();
  // The total is asked and not the length of the list, which may be partial: one listed member out
  // of 1,250 is not alone.
  const isAlone = useConstellation(({ memberCount }) => memberCount === 1);
  const mayInvite = useConstellation((detail) => can(detail, "invite"));
  const mayAdd = useConstellation((detail) => can(detail, "manageNebulas"));
  // One of the two rights is enough for the scene; each button then checks its own.
  if (!isAlone || !(mayInvite || mayAdd)) return null;
  return (
    <EmptyScene
      kind="constellation"
      layout="small"
      title="Your constellation is ready"
      text="It’s quiet with just you. Invite a few friends, then add a voice nebula to hang out in."
      actions={
        <>
          {mayInvite && (
            <Button small onClick={() => openSettings(constellationId, "invites")}>
              Invite friends
            </Button>
          )}
          {mayAdd && (
            <Button small look="quiet" onClick={() => openSettings(constellationId, "nebulas")}>
              Add a nebula
            </Button>
          )}
        </>
      }
    />
  );
}
