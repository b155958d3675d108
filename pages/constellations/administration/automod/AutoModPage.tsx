/*
 * Lays out the AutoMod settings and the log from one shared state, and shows `Loading` until that
 * state is there. The cards get their values from it and send changes through `changeAutomod`, so
 * no setting is kept a second time here. Without `canEdit` the fieldset is disabled, which also
 * disables the native controls inside it. The log stands outside that fieldset, because undoing
 * stays possible for those who may not edit.
 */
import { Card, SmallPrint } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useHere } from "../../basics/here";
import { Loading } from "../basics/Loading";
import { usePageCopy } from "../basics/pageCopy";
import styles from "./AutoModPage.module.css";
import { automod, changeAutomod } from "./automod";
import { BlockedWords } from "./BlockedWords";
import { Log } from "./Log";
import { NewMembersWait } from "./NewMembersWait";
import { SlowMode } from "./SlowMode";

/** What the constellation keeps out by itself. Those who may not change it see it too. */
export function AutoModPage() {
  const { constellationId } = useHere();
  const state = usePageCopy(automod);
  if (!state) return <Loading />;

  // `log` and `nebulas` belong to the state beside `settings`, so spreading `settings` into a card
  // does not pass them along.
  const { settings, canEdit, nebulas, log } = state;
  return (
    <div className={styles.page}>
      {!canEdit && (
        <p className={styles.note}>
          Only people who can edit constellation settings can change AutoMod. You can see what it
          did and undo it.
        </p>
      )}
      <fieldset disabled={!canEdit} className={styles.settings}>
        <BlockedWords {...settings} canEdit={canEdit} />
        <Card>
          <SwitchRow
            label="Link-spam guard"
            about="More than 3 links in 10 seconds, or the same link in 3 nebulas, is held for a moderator."
            on={settings.linkGuardOn}
            onChange={(linkGuardOn) => void changeAutomod(constellationId, () => ({ linkGuardOn }))}
          />
        </Card>
        <SlowMode {...settings} nebulas={nebulas} />
        <NewMembersWait minutes={settings.newMemberWaitMinutes} canEdit={canEdit} />
        <SmallPrint>Moderators and higher are never slowed down or filtered.</SmallPrint>
      </fieldset>
      <Log entries={log} />
    </div>
  );
}
