import { Checkbox } from "../../../foundation/controls/Checkbox";
import { useCf, useCfStore } from "../../basics/cf";
import { type NewToken, type PlaceOptions, usePlace } from "../../basics/placing/usePlace";
import { placesHidden, usePlaceHidden } from "../../basics/placing/usePlaceHidden";
import { creditFor, rulesOf } from "../../rules/rulesSets";
import { PanelHead } from "../PanelHead";
import styles from "./AddPanel.module.css";
import { Characters } from "./Characters";
import { Monsters } from "./Monsters";
import { PictureToken } from "./PictureToken";

/** Puts new tokens on the map, for game masters. */
export function AddPanel() {
  const cf = useCfStore();
  const place = usePlace();
  const [isHidden, setHidden] = usePlaceHidden();
  const rules = useCf(({ t }) => rulesOf(t.campaign.settings));
  // By the switch as it is then: a picture takes a while to get there.
  const add = (token: NewToken, options?: PlaceOptions) =>
    place(token, { ...options, hidden: placesHidden(cf.getState()) });
  return (
    <div className={styles.panel}>
      <PanelHead title="Add to the map" />
      <Checkbox checked={isHidden} onChange={setHidden}>
        Place hidden (GM layer: players don't see them)
      </Checkbox>
      <Characters onAdd={add} />
      <PictureToken onAdd={(token, sceneId) => add(token, { sceneId })} />
      <Monsters onAdd={(token, cells) => void add(token, { cells })} />
      <p className={styles.credit}>{creditFor(rules)}</p>
    </div>
  );
}
