import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { type CfContextValue, useCf } from "../../basics/cf";
import styles from "./SaveSpell.module.css";
import { SaveSpellForm } from "./SaveSpellForm";

/** Who casts, on the map: the character's token, else the one that the game master has selected. */
function casterIdOf({ isGm, selectedId, tokenOf }: CfContextValue, characterId: string) {
  return tokenOf(characterId)?.id ?? (isGm ? selectedId : null);
}

/** For spells that their targets save themselves from. */
export function SaveSpell({ characterId }: { characterId: string }) {
  const casterId = useCf((cf) => casterIdOf(cf, characterId));
  const hasTarget = useCf(({ targetId }) => targetId !== null);
  const [isOpen, setOpen] = useState(false);
  if (!casterId) return null;
  return (
    <div className={styles.foot}>
      {/* It is only hidden: the form gives the focus back to it. */}
      <div hidden={isOpen}>
        <Button
          look="quiet"
          small
          disabled={!hasTarget}
          title={hasTarget ? undefined : "Target a token first"}
          onClick={() => setOpen(true)}
        >
          Cast a spell with a saving throw…
        </Button>
      </div>
      {isOpen && (
        <SaveSpellForm
          characterId={characterId}
          casterId={casterId}
          onClose={() => setOpen(false)}
        />
      )}
    </div>
  );
}
