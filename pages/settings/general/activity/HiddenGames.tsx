import { nimbro } from "../../../foundation/bridge";
import { Subtitle } from "../../rows/Section";
import styles from "./activity.module.css";
import { GameList } from "./GameList";

const TITLE = "Hidden games";

export const HiddenGames = ({ names }: { names: readonly string[] }) => (
  <>
    <div className={styles.head}>
      <Subtitle>{TITLE}</Subtitle>
      <p>These never show, even while you play them.</p>
    </div>
    <GameList
      label={TITLE}
      games={names.map((name) => ({ id: name, name }))}
      action="Show again"
      onAction={(name) => nimbro.games.hide(name, false)}
    />
  </>
);
