/*
 * Edits the one post that serves all members' streams, or turns it off. The fields start from what
 * is set, or from the first text nebula, and live in a draft until they are sent. Both ways out go
 * through `save`, so they share the same busy state, problem line and closing.
 */
import type { LiveAlertsView } from "../../../../bridge/records/constellations/LiveAlerts";
import { useDraft } from "../../../foundation/answers/drafts";
import { Button } from "../../../foundation/controls/Button";
import { useHere } from "../../basics/here";
import { Sheet } from "../sheets/Sheet";
import { useSheet } from "../sheets/useSheet";
import type { During } from "../sheets/useSheets";
import { changeAlerts, liveAlertsApi } from "./liveAlerts";
import { PostFields, useFirstPost } from "./PostFields";
import { DEFAULT_LIVE_MESSAGE } from "./templates";

interface Props {
  view: LiveAlertsView;
  during: During;
  onClose: () => void;
}

/** Whether members can have their own streams announced here, and how. */
export function MembersSheet({ view, during, onClose }: Props) {
  const { members, canPingEveryone } = view;
  const { constellationId } = useHere();
  // The constellation's id is part of the draft's name, so what is written for one constellation
  // is not taken for another's.
  const draft = useDraft(useFirstPost(members), `alerts of members of ${constellationId}`);
  const { fields: post, change } = draft;
  const { problem, busy, send } = useSheet(onClose, draft);
  // `wish` is either the whole post or `{ off: true }`, typed after the request itself so that the
  // two can't drift apart. `during` gets the running change, which ties it to the item that opened
  // the sheet.
  const save = (wish: Parameters<typeof liveAlertsApi.setMembers>[1]) =>
    send(() =>
      during(changeAlerts(constellationId, liveAlertsApi.setMembers(constellationId, wish))),
    );

  return (
    <Sheet
      title="Members' streams"
      about={
        <p>
          Members who linked Twitch or Kick in Settings → Connections and turned on "Also post in my
          constellations" get an alert here when they go live.
        </p>
      }
      words={{ send: members ? "Save" : "Turn on" }}
      busy={busy}
      isWritten={draft.isWritten}
      incomplete={!post.nebulaId}
      problem={problem}
      more={
        members && (
          <Button look="wary" disabled={busy} onClick={() => save({ off: true })}>
            Turn off
          </Button>
        )
      }
      onSubmit={() => save(post)}
      onClose={onClose}
    >
      <PostFields
        post={post}
        onChange={change}
        canEveryone={canPingEveryone}
        usual={DEFAULT_LIVE_MESSAGE}
      />
    </Sheet>
  );
}
