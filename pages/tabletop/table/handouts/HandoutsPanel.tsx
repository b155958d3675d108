import { useState } from "react";
import type { HandoutSummary } from "../../../../bridge/records/tabletop/TableState";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useStepFocus } from "../../../foundation/layers/useStepFocus";
import { reveal } from "../../../foundation/reveal";
import { useCf } from "../../basics/cf";
import { fileUrl } from "../../basics/client";
import { PanelHead } from "../PanelHead";
import styles from "./HandoutsPanel.module.css";
import { HandoutView } from "./HandoutView";

const SEEN_BY: Record<HandoutSummary["shared"], string> = {
  gm: "Only GMs",
  all: "Everyone",
  some: "Some players",
};

/** Letters, maps and clues: all of them, or the one that is open. */
export function HandoutsPanel() {
  const [openId, open] = useState<string | null>(null);
  /** Where the keyboard goes on in the list. */
  const [lastId, setLastId] = useState<string | null>(null);
  const box = useStepFocus(openId);

  function goBack(): void {
    setLastId(openId);
    open(null);
  }
  return (
    <div ref={box}>
      {openId === null ? (
        <List lastId={lastId} onOpen={open} />
      ) : (
        <HandoutView id={openId} onBack={goBack} />
      )}
    </div>
  );
}

interface ListProps {
  lastId: string | null;
  /** With "new" for one that is yet to be written. */
  onOpen: (id: string) => void;
}

function List({ lastId, onOpen }: ListProps) {
  const isGm = useCf((table) => table.isGm);
  const handouts = useCf(({ t }) => t.handouts);
  return (
    <>
      <PanelHead title="Handouts">
        {isGm && (
          <Button look="quiet" small onClick={() => onOpen("new")}>
            New handout
          </Button>
        )}
      </PanelHead>
      {handouts.length === 0 && (
        <p className={styles.hint}>
          {isGm ? "Letters, maps and clues to hand the players." : "Nothing handed out yet."}
        </p>
      )}
      <ul aria-label="Handouts" className={styles.list}>
        {handouts.map((handout) => (
          <li key={handout.id}>
            <button
              ref={handout.id === lastId ? reveal : undefined}
              type="button"
              className={styles.row}
              data-autofocus={handout.id === lastId || undefined}
              onClick={() => onOpen(handout.id)}
            >
              <Thumbnail fileId={handout.imageFileId} />
              <span className={styles.title}>
                <EmojiText text={handout.title} />
              </span>
              {isGm && <Tag tone="neutral">{SEEN_BY[handout.shared]}</Tag>}
            </button>
          </li>
        ))}
      </ul>
    </>
  );
}

const Thumbnail = ({ fileId }: { fileId: string | null }) => (
  <span
    aria-hidden="true"
    className={`letter ${styles.thumbnail}`}
    style={fileId ? { backgroundImage: `url("${fileUrl(fileId)}")` } : undefined}
  />
);
