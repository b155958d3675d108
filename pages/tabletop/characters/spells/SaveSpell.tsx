import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { attackerFor } from "../../basics/actions/striking";
import { useCf } from "../../basics/cf";
import styles from "./SaveSpell.module.css";
import { SaveSpellForm } from "./SaveSpellForm";

/** For spells that their targets save themselves from. */
export function SaveSpell({ characterId }: { characterId: string }) {
  const casterId = useCf((cf) => attackerFor(cf, characterId)?.id);
  return casterId && <SpellAtTarget characterId={characterId} casterId={casterId} />;
}

interface Props {
  characterId: string;
  /** The token that casts. */
  casterId: string;
}

function SpellAtTarget(props: Props) {
  const hasTarget = useCf(({ targetId }) => targetId !== null);
  const [isOpen, setOpen] = useState(false);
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
      {isOpen && <SaveSpellForm {...props} onClose={() => setOpen(false)} />}
    </div>
  );
}
