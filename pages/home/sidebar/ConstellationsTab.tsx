import { GalaxyIcon } from "../../constellations/basics/icons";
import { useCards, useKnownLists } from "../../constellations/basics/lists";
import { lastPlace } from "../../constellations/basics/phase";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { enterPlace, wayUpRef } from "../state/constellations";
import styles from "./MainTabs.module.css";
import { Tab } from "./Tab";

/** Leads out of the main screen, to where I was last. */
export function ConstellationsTab() {
  const cards = useCards();
  const known = useKnownLists((lists) => lists.cards);
  const restricted = useMyAccount((account) => account.restricted);
  const [first] = cards;
  if (restricted || (known && !first)) return null;
  // The others do not move for it when it comes.
  if (!first) return <span className={styles.awaited} />;

  const hasNews = cards.some(({ unreadCount, mentionCount }) => unreadCount + mentionCount > 0);
  const usual = { constellationId: first.id, nebulaId: null };
  return (
    <Tab
      ref={wayUpRef}
      label={hasNews ? "Constellations, new activity" : undefined}
      onClick={({ currentTarget }) => enterPlace(lastPlace() ?? usual, currentTarget)}
    >
      <GalaxyIcon />
      Constellations
      {hasNews && <i className={styles.dot} />}
    </Tab>
  );
}
