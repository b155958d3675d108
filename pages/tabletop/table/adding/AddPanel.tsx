import { Checkbox } from "../../../foundation/controls/Checkbox";
import { useCf } from "../../basics/cf";
import { type NewToken, usePlace } from "../../basics/placing/usePlace";
import { usePlaceHidden } from "../../basics/placing/usePlaceHidden";
import { creditFor, rulesOf } from "../../rules/rulesSets";
import styles from "./AddPanel.module.css";
import { Characters } from "./Characters";
import { Monsters } from "./Monsters";
import { PictureToken } from "./PictureToken";

/** Puts new tokens on the map, for game masters. */
export function AddPanel() {
  const place = usePlace();
  const [isHidden, setHidden] = usePlaceHidden();
  const rules = useCf(({ t }) => rulesOf(t.campaign.settings));
  const add = (token: NewToken, cells?: number) => void place(token, { cells, hidden: isHidden });
  return (
    <div className={styles.panel}>
      <h2>Add to the map</h2>
      <Checkbox checked={isHidden} onChange={setHidden}>
        Place hidden (GM layer: players don't see them)
      </Checkbox>
      <Characters onAdd={add} />
      <PictureToken place={(token, sceneId) => place(token, { hidden: isHidden, sceneId })} />
      <Monsters rules={rules} onAdd={add} />
      <p className={styles.credit}>{creditFor(rules)}</p>
    </div>
  );
}
