import { useMemo, useState } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useLeaveGuard } from "../../../foundation/dialogs/useLeaveGuard";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { useStepFocus } from "../../../foundation/layers/useStepFocus";
import { giveUpWords } from "../../../foundation/layers/ways";
import { useCf } from "../../basics/cf";
import { useBuilder } from "../../basics/reference";
import { withHomebrew } from "../../rules/homebrew";
import { RULES_LABEL, rulesOf } from "../../rules/rulesSets";
import { CfWindow } from "../../table/CfWindow";
import { ImportPanel } from "../import/ImportPanel";
import { QuickEntry } from "../import/QuickEntry";
import { Build } from "./Build";
import styles from "./CharacterBuilder.module.css";
import { Choose, type Way } from "./Choose";
import { useHomebrew, usePartyLevel } from "./useCampaign";

interface Props {
  onClose: () => void;
  /** Told also of a character who comes after the builder was closed. */
  onMade: (character: Character) => void;
}

const TITLES: Record<Way | "choose", string> = {
  choose: "Bring your character",
  build: "Make your character",
  import: "Import a character sheet",
  copy: "Copy your character in",
};

const WIDTHS: Record<Way | "choose", number> = { choose: 600, build: 1140, import: 880, copy: 880 };

export function CharacterBuilder({ onClose, onMade }: Props) {
  const campaign = useCf(({ t }) => t.campaign);
  // Other rules would take back all that has been chosen.
  const [rules] = useState(() => rulesOf(campaign.settings));
  const reference = useBuilder(rules);
  const homebrew = useHomebrew(campaign.id);
  const partyLevel = usePartyLevel(campaign.id);
  const data = useMemo(() => reference && withHomebrew(reference, homebrew), [reference, homebrew]);
  const [mode, setMode] = useState<Way | "choose">("choose");
  const content = useStepFocus(mode);
  const { closing, question } = useLeaveGuard(content);
  const ways = closing(onClose);
  /** The answer may come after this one was closed, and another opened. */
  function finish(character: Character): void {
    if (content.current) onClose();
    onMade(character);
  }
  const back = () => content.current && giveUpWords(content.current, () => setMode("choose"));
  const bring = { rules, onBack: back, onMade: finish };

  return (
    <CfWindow label="Make your character" width={WIDTHS[mode]} className={styles.window} {...ways}>
      <header className={styles.head}>
        <div>
          <h2>{TITLES[mode]}</h2>
          <p>
            <EmojiText text={campaign.name} />
            {` · ${RULES_LABEL[rules]}`}
            {homebrew.length > 0 && " · your game master's homebrew included"}
          </p>
        </div>
        <IconButton label="Close (nothing is saved yet)" onClick={ways.onClose}>
          <CloseIcon />
        </IconButton>
      </header>
      <div ref={content} tabIndex={-1} data-mode={mode} className={styles.content}>
        {mode === "choose" && <Choose partyLevel={partyLevel} onPick={setMode} />}
        {mode === "build" && data && <Build data={data} partyLevel={partyLevel} onMade={finish} />}
        {mode === "build" && !data && (
          <p role="status" className={styles.loading}>
            Loading the rules…
          </p>
        )}
        {mode === "import" && <ImportPanel {...bring} />}
        {mode === "copy" && <QuickEntry {...bring} partyLevel={partyLevel} />}
      </div>
      {question && (
        <ConfirmDialog
          danger
          title="Close the character builder without saving?"
          message="What you’ve chosen and typed here will be lost."
          confirmLabel="Close"
          {...question}
        />
      )}
    </CfWindow>
  );
}
