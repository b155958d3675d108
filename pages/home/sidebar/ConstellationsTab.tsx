import { GalaxyIcon } from "../../constellations/basics/icons";
import { useCards } from "../../constellations/basics/lists";
import { lastPlace, useIsInSome } from "../../constellations/basics/phase";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { prepareFlight } from "../dialogs/Constellations";
import { enterPlace, wayUpRef } from "../state/constellations";
import styles from "./MainTabs.module.css";
import { Tab } from "./Tab";

/** Leads out of the main screen, to where I was last. */
export function ConstellationsTab() {
  const cards = useCards();
  const isInSome = useIsInSome();
  const restricted = useMyAccount((account) => account.restricted);
  if (restricted || !isInSome) return null;
  const [first] = cards;
  // The others do not move for it when it comes.
  if (!first) return <span className={styles.awaited} />;

  const hasNews = cards.some(({ unreadCount, mentionCount }) => unreadCount + mentionCount > 0);
  const place = () => lastPlace() ?? { constellationId: first.id, nebulaId: null };
  return (
    <Tab
      ref={wayUpRef}
      label={hasNews ? "Constellations, new activity" : undefined}
      prepare={() => prepareFlight(place())}
      onClick={() => enterPlace(place())}
    >
      <GalaxyIcon />
      Constellations
      {hasNews && <i className={styles.dot} />}
    </Tab>
  );
}
