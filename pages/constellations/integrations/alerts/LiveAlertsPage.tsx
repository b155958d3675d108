/*
 * Shows which channels a constellation follows and opens the sheet that adds one. The page's data
 * comes from the `liveAlerts` copy; until it is there, only the head and a loading sign are shown,
 * since the list, the members' card and the sheet all read from the same `view`. Changes made in
 * those parts reach the page through that copy, not through callbacks.
 */
import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Card, CardList, Empty } from "../../../foundation/rows/Section";
import { Loading } from "../../administration/basics/Loading";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { useNebulasOf } from "../sheets/choices";
import { AlertItem } from "./AlertItem";
import { AlertSheet } from "./AlertSheet";
import styles from "./LiveAlertsPage.module.css";
import { liveAlerts } from "./liveAlerts";
import { MembersItem } from "./MembersItem";

const YOUTUBE_TERMS_URL = "https://www.youtube.com/t/terms";

/** Whose streams and videos are announced. */
export function LiveAlertsPage() {
  // Falsy until the first load is in, so each use below checks it. An empty list and a list not
  // yet loaded are thus told apart.
  const view = usePageCopy(liveAlerts);
  // An alert needs a text nebula to go to. A constellation with voice nebulas alone keeps the
  // button disabled.
  const hasNebula = useNebulasOf("text").length > 0;
  const [isAdding, setAdding] = useState(false);
  return (
    // The focus comes here when an alert has gone.
    <div tabIndex={-1} className={styles.page}>
      <header className={styles.head}>
        <p className={styles.about}>
          Post in a nebula when a streamer goes live on Twitch or Kick, or a channel posts on
          YouTube. No bot needed. YouTube alerts use YouTube API Services (
          <a href={YOUTUBE_TERMS_URL} target="_blank" rel="noreferrer">
            YouTube Terms
          </a>
          ).
        </p>
        <Button small disabled={!view || !hasNebula} onClick={() => setAdding(true)}>
          + Add a channel
        </Button>
      </header>
      {!view && <Loading />}
      {view?.alerts.length === 0 && (
        <Empty>
          No channels yet. Add a Twitch, Kick or YouTube channel and its alerts show up in the
          nebula you pick.
        </Empty>
      )}
      {view && view.alerts.length > 0 && (
        <CardList aria-label="Channels">
          {view.alerts.map((alert) => (
            <li key={alert.id}>
              <AlertItem alert={alert} view={view} />
            </li>
          ))}
        </CardList>
      )}
      {view && (
        <Card>
          <MembersItem view={view} />
        </Card>
      )}
      {view && isAdding && <AlertSheet view={view} onClose={() => setAdding(false)} />}
    </div>
  );
}
