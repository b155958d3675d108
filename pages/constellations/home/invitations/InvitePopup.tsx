import type { ConstellationInvite } from "../../../../bridge/records/constellations/Constellation";
import { memberCountLabel } from "../../../chat/basics/titles";
import { reload } from "../../../foundation/answers/bursts";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { PassingCard } from "../../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { firstName } from "../../../people/basics/names";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { api } from "../../basics/client";
import { GalaxyIcon } from "../../basics/icons";
import { loadCards } from "../../basics/lists/lists";
import { joinConstellation } from "../../basics/ways/joining";
import styles from "./InvitePopup.module.css";

const SHOWN_MS = 60_000;

interface Props {
  /** Made anew for each. */
  invite: ConstellationInvite;
  /** Leads up to it. */
  onOpen: (constellationId: string) => void;
  onClose: () => void;
}

/** Somebody invites me, while I am here. */
export function InvitePopup({ invite, onOpen, onClose }: Props) {
  const { id, constellationId, name, color, iconVersion, memberCount, by } = invite;
  const [busy, run] = useBusy();

  async function join(): Promise<void> {
    if (await joinConstellation({ id: constellationId, name }, { open: onOpen })) onClose();
  }

  async function decline(): Promise<void> {
    if (!(await answerOf(api.dismissInvite(id)))) return;
    onClose();
    reload(loadCards);
  }

  return (
    <PassingCard
      shownMs={SHOWN_MS}
      question={`${firstName(by)} invited you to ${name}`}
      closeLabel="Close"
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
      <EmojiText text={`${firstName(by)} invited you · ${memberCountLabel(memberCount)}`} />
    </PassingCard>
  );
}
