import { useId, useMemo, useRef, useState } from "react";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Segmented } from "../../../foundation/controls/Segmented";
import { TabBar } from "../../../foundation/controls/TabBar";
import { giveUpWords } from "../../../foundation/layers/ways";
import { useCfStore } from "../../basics/cf";
import { useWritesAtEnd } from "../../basics/sheets/useSheetEditor";
import type { RollMode } from "../../rules/rollTexts";
import { CfWindow } from "../../table/CfWindow";
import { LevelUp } from "../levelUp/LevelUp";
import { rollCheckFor } from "../rollCheck";
import { useWho } from "../useWho";
import { Concentration } from "./Concentration";
import { SheetHead } from "./SheetHead";
import styles from "./sheetWindow.module.css";
import { OVERVIEW, SHEET_TABS } from "./tabs";
import { Vitals } from "./Vitals";

interface Props {
  characterId: string;
  onClose: () => void;
}

const ROLL_MODES = [
  { value: "normal", label: "Normal" },
  { value: "adv", label: "Advantage" },
  { value: "dis", label: "Disadvantage" },
] as const;

/** It picks no numbers: each piece of it draws its own anew, and a hit none of the tabs. */
export function FullSheetWindow({ characterId, onClose }: Props) {
  const cf = useCfStore();
  const { name } = useWho(characterId);
  const [tab, setTab] = useState(OVERVIEW);
  const [rollWith, setRollWith] = useState<RollMode>("normal");
  const [isLevelling, setLevelling] = useState(false);
  const panelId = useId();
  const rollCheck = useMemo(
    () => rollCheckFor(cf, characterId, rollWith),
    [cf, characterId, rollWith],
  );
  useWritesAtEnd(characterId);
  const panel = useRef<HTMLDivElement>(null);
  /** Fields are saved as they go. What somebody writes to be added would be lost. */
  const leave = (go: () => void) => panel.current && giveUpWords(panel.current, go);
  const close = () => leave(onClose);
  if (isLevelling) return <LevelUp characterId={characterId} onClose={() => setLevelling(false)} />;
  return (
    <CfWindow
      label={`${name}'s sheet`}
      className={styles.sheet}
      onClose={close}
      onLeave={(goOn) =>
        leave(() => {
          onClose();
          goOn();
        })
      }
    >
      <SheetHead characterId={characterId} onLevelUp={() => leave(() => setLevelling(true))} />
      <div className={styles.close}>
        <CloseButton label="Close sheet" onClick={close} />
      </div>
      <Vitals characterId={characterId} rollWith={rollWith} rollCheck={rollCheck} />
      <div className={styles.bar}>
        <TabBar
          label="Sheet sections"
          tabs={SHEET_TABS}
          open={tab}
          panelId={panelId}
          onOpen={(next) => next !== tab && leave(() => setTab(next))}
        />
        <div className={styles.rollWith}>
          <span aria-hidden="true">Roll with</span>
          <Segmented
            label="Roll with"
            options={ROLL_MODES}
            value={rollWith}
            onChange={setRollWith}
          />
        </div>
      </div>
      {tab.showsSpell && <Concentration characterId={characterId} />}
      <div ref={panel} id={panelId} role="tabpanel" aria-label={tab.label}>
        {tab.draw({ characterId, rollWith, rollCheck })}
      </div>
    </CfWindow>
  );
}
