import { useId, useMemo, useState } from "react";
import { Segmented } from "../../../foundation/controls/Segmented";
import { TabBar } from "../../../foundation/controls/TabBar";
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
  if (isLevelling) return <LevelUp characterId={characterId} onClose={() => setLevelling(false)} />;
  return (
    <CfWindow label={`${name}'s sheet`} className={styles.sheet} onClose={onClose}>
      <SheetHead characterId={characterId} onLevelUp={() => setLevelling(true)} onClose={onClose} />
      <Vitals characterId={characterId} rollCheck={rollCheck} />
      <div className={styles.bar}>
        <TabBar
          label="Sheet sections"
          tabs={SHEET_TABS}
          open={tab}
          panelId={panelId}
          onOpen={setTab}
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
      <div id={panelId} role="tabpanel" aria-label={tab.label}>
        {tab.draw({ characterId, rollWith, rollCheck })}
      </div>
    </CfWindow>
  );
}
