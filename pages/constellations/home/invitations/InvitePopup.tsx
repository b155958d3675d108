import type { ConstellationInvite } from "../../../../bridge/records/constellations/Constellation";
import { reload } from "../../../foundation/answers/bursts";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { answerOf, type Tell } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { PassingCard } from "../../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { firstName } from "../../../people/basics/names";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { api } from "../../basics/client";
import { GalaxyIcon } from "../../basics/icons";
import { loadCards } from "../../basics/lists";
import styles from "./InvitePopup.module.css";

const SHOWN_MS = 60_000;

interface Props {
  /** Made anew for each. */
  invite: ConstellationInvite;
  /** I am in it now. */
  onJoined: (constellationId: string) => void;
  tell: Tell;
  onClose: () => void;
}

/** Somebody invites me, while I am here. */
export function InvitePopup({ invite, onJoined, tell, onClose }: Props) {
  const { id, constellationId, name, color, iconVersion, memberCount, by } = invite;
  const [busy, run] = useBusy();

  async function join(): Promise<void> {
    const [answer, isHere] = await whereAsked(answerOf(api.join(constellationId), tell));
    if (!answer?.ok) return;
    onClose();
    if (answer.data.requested) tell(`Request sent. A moderator of ${name} will let you in.`);
    else if (isHere) onJoined(constellationId);
  }

  async function decline(): Promise<void> {
    if (!(await answerOf(api.dismissInvite(id)))) return;
    onClose();
    reload(loadCards);
  }

  return (
    <PassingCard
      shownMs={SHOWN_MS}
      face={<ConstellationIcon {...{ name, color, iconVersion }} id={constellationId} size={40} />}
      buttons={
        <>
          <Button small look="quiet" disabled={busy} onClick={() => run(decline)}>
            Decline
          </Button>
          <Button small disabled={busy} onClick={() => run(join)}>
            Join
          </Button>
        </>
      }
      onClose={onClose}
    >
      <span className={styles.head}>
        <strong>
          <EmojiText text={name} />
        </strong>{" "}
        <span>
          <GalaxyIcon size={14} /> Constellation invite
        </span>
      </span>{" "}
      <EmojiText
        text={`${firstName(by)} invited you · ${memberCount} ${memberCount === 1 ? "member" : "members"}`}
      />
    </PassingCard>
  );
}
