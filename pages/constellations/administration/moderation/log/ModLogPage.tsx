/*
 * Draws the moderation log from what useModLog returns: the filters and an export button, then a
 * loading sign, a note or the list, as the entries are null, empty or filled. It keeps no log data
 * itself. Filter changes, undo and older pages go back to the hook, and the entries drawn next
 * come from there.
 */
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { CardList, Empty, Sections, SmallPrint } from "../../../../foundation/rows/Section";
import { Loading } from "../../basics/Loading";
import { Entry } from "./Entry";
import { Filters } from "./Filters";
import styles from "./ModLogPage.module.css";
import { useModLog } from "./useModLog";

/** What was done to keep order, the newest first. */
export function ModLogPage() {
  const { query, ask, entries, hasMore, busy, isLoading, ...log } = useModLog();
  // The hook's busy covers undo and export alike and disables the button for both. This second
  // flag belongs to the export alone, so an undo doesn't make the export button look at work.
  const [isSaving, run] = useBusy();
  return (
    <Sections>
      <div className={styles.log}>
        <Filters query={query} onChange={ask}>
          <Button
            small
            look="quiet"
            disabled={busy || !entries?.length}
            aria-busy={isSaving}
            onClick={() => run(log.exportCsv)}
          >
            Export CSV
          </Button>
        </Filters>
        {!entries && <Loading />}
        {entries?.length === 0 && <Empty>Nothing matches.</Empty>}
        {!!entries?.length && (
          <>
            <CardList aria-label="Mod log">
              {entries.map((entry) => (
                <Entry key={entry.id} entry={entry} busy={busy} onUndo={log.undo} />
              ))}
            </CardList>
            <div tabIndex={-1} className={styles.older}>
              {hasMore && (
                <Button
                  small
                  look="quiet"
                  disabled={isLoading}
                  aria-busy={isLoading}
                  onClick={({ currentTarget }) => {
                    // The focus moves before the load starts, since loading disables this button
                    // and an answer without more entries removes it.
                    passFocusUp(currentTarget);
                    void log.showOlder();
                  }}
                >
                  Show older
                </Button>
              )}
            </div>
          </>
        )}
      </div>
      <SmallPrint>
        Kept for 180 days. Never shows message text except what AutoMod held or a deleted message’s
        first words (only to moderators). Undo is offered when it’s still possible and you outrank
        the person.
      </SmallPrint>
    </Sections>
  );
}
