/*
 * Shows the appeals under two tabs, those that wait and all of them, each with a list of its own.
 * The pressed tab decides which list is loaded, while a second state holds the tab whose list is
 * drawn, and follows once the new list is there. A decision on a card loads the list of the
 * pressed tab again.
 */
import { useId, useState } from "react";
import { TabBar } from "../../../../foundation/controls/TabBar";
import { CardList, Empty, SmallPrint } from "../../../../foundation/rows/Section";
import { useHere } from "../../../basics/here";
import { usePageCopy } from "../../basics/pageCopy";
import { AppealCard } from "./AppealCard";
import styles from "./AppealsPage.module.css";
import { all, waiting } from "./appeals";

/**
 * The tabs are compared by identity below, so they have to be constants outside the component.
 */
const WAITING = { id: "open", label: "Waiting", none: "No appeals waiting.", list: waiting };
const ALL = { id: "all", label: "All", none: "No appeals yet.", list: all };
const TABS = [WAITING, ALL];

/** Those who are banned and would like to come back. */
export function AppealsPage() {
  const { constellationId } = useHere();
  const panelId = useId();
  const [tab, setTab] = useState(WAITING);
  const loaded = usePageCopy(tab.list);
  // Until the list of a tab is there, that of the other stays.
  const [shown, setShown] = useState(tab);
  // Setting state during the draw makes React start over before it shows anything, and the
  // comparison ends that after one round. From Waiting to All, `shown` stays WAITING until the
  // full list has loaded.
  if (loaded && shown !== tab) setShown(tab);
  const { data } = shown.list.useKept(constellationId);
  // Waiting filters once more by status, so an appeal that is decided leaves it even while the
  // copy still holds it. All keeps it, and its card shows the outcome.
  const appeals = data?.appeals.filter(({ status }) => shown === ALL || status === "open");

  return (
    <div className={styles.page}>
      <TabBar label="Which appeals" tabs={TABS} open={tab} panelId={panelId} onOpen={setTab} />
      <div id={panelId} role="tabpanel" aria-label={tab.label} tabIndex={-1}>
        {appeals?.length === 0 && <Empty>{shown.none}</Empty>}
        {appeals && appeals.length > 0 && (
          <CardList>
            {appeals.map((appeal) => (
              <li key={appeal.id} className={styles.appeal}>
                <AppealCard
                  appeal={appeal}
                  onDone={() => void tab.list.of(constellationId).load()}
                />
              </li>
            ))}
          </CardList>
        )}
      </div>
      <SmallPrint>
        Banned people can appeal from the Constellations dashboard, once per ban (again 30 days
        after a “no”). You see their name and their message only.
      </SmallPrint>
    </div>
  );
}
