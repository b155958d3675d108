import { GalaxyIcon } from "../../constellations/basics/icons";
import { useCards } from "../../constellations/basics/lists/lists";
import { lastPlace } from "../../constellations/basics/ways/phase";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { prepareFlight } from "../dialogs/Constellations";
import { enterPlace, wayUpRef } from "../state/constellations";
import styles from "./MainTabs.module.css";
import { Tab } from "./Tab";

/** Leads out of the main screen, to where I was last, or to the dashboard. */
export function ConstellationsTab() {
  const hasNews = useCards((cards) =>
    cards.some(({ unreadCount, mentionCount }) => unreadCount + mentionCount > 0),
  );
  const restricted = useMyAccount((account) => account.restricted);
  if (restricted) return null;
  return (
    <Tab
      ref={wayUpRef}
      label={hasNews ? "Constellations, new activity" : undefined}
      prepare={() => prepareFlight(lastPlace())}
      onClick={() => enterPlace(lastPlace())}
    >
      <GalaxyIcon />
      Constellations
      {hasNews && <i className={styles.dot} />}
    </Tab>
  );
}
