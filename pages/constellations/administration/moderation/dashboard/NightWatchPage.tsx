/*
 * Draws the moderation dashboard from the page copy `watch` and holds which dialog is open over
 * it. The queue sends nothing about bans or appeals itself: it hands up a person or an appeal id,
 * and that state mounts the dialog here. A ban or a decided appeal then loads the copy again, so
 * that counts, standing, queue and latest entries are all drawn from the same new answer.
 */
import { useState } from "react";
import type { User } from "../../../../../bridge/records/User";
import { useHere } from "../../../basics/here";
import { Loading } from "../../basics/Loading";
import { usePageCopy } from "../../basics/pageCopy";
import { AppealDialog } from "../bans/AppealDialog";
import { BanDialog } from "../bans/BanDialog";
import { Counts } from "./Counts";
import { Latest } from "./Latest";
import styles from "./NightWatchPage.module.css";
import { Queue } from "./Queue";
import { Standing } from "./Standing";
import { watch } from "./watch";

/** What waits for those who keep order, how things stand, and what was done last. */
export function NightWatchPage() {
  const { constellationId } = useHere();
  const data = usePageCopy(watch);
  const [banning, setBanning] = useState<User | null>(null);
  const [appealId, setAppealId] = useState<string | null>(null);
  if (!data) return <Loading />;

  const load = () => void watch.of(constellationId).load();

  // A decided appeal closes its dialog here, while a ban just loads anew and leaves closing to the
  // dialog's own `onClose`.
  function onDecided(): void {
    setAppealId(null);
    load();
  }

  return (
    <div className={styles.page}>
      <Counts counts={data.counts} can={data.can} />
      <Standing data={data} />
      <Queue data={data} onBan={setBanning} onAppeal={setAppealId}>
        <Latest entries={data.latest} />
      </Queue>
      {banning && <BanDialog person={banning} onBanned={load} onClose={() => setBanning(null)} />}
      {appealId && (
        <AppealDialog appealId={appealId} onDone={onDecided} onClose={() => setAppealId(null)} />
      )}
    </div>
  );
}
