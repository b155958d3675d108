import type { CampaignSummary } from "../../../../bridge/records/tabletop/Campaign";
import { dayLabel } from "../../../chat/basics/times";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { FlameIcon } from "../../basics/FlameIcon";
import { BookIcon } from "../../basics/icons";
import styles from "./StartBoard.module.css";

/** "Lit now · Last played today · you run it". */
export function lineOf(campaign: CampaignSummary, now: number): string {
  const { openInCallId, updatedAt, myRole } = campaign;
  const day = dayLabel(updatedAt, now).replace(/^(Today|Yesterday)$/, (name) => name.toLowerCase());
  const role = myRole === "gm" ? "you run it" : "you play";
  return `${openInCallId ? "Lit now · " : ""}Last played ${day} · ${role}`;
}

interface Props {
  campaign: CampaignSummary;
  onPick: (campaignId: string) => void;
}

/** Opens its table. */
export function CampaignButton({ campaign, onPick }: Props) {
  const { id, name, openInCallId } = campaign;
  const line = useMinuteClock(({ now }) => lineOf(campaign, now));
  return (
    <button
      type="button"
      className={styles.campaign}
      data-lit={openInCallId !== null}
      onClick={() => onPick(id)}
    >
      <span className={styles.mark}>{openInCallId ? <FlameIcon size={20} /> : <BookIcon />}</span>
      <span className={styles.words}>
        <b className={styles.name}>
          <EmojiText text={name} />
        </b>{" "}
        <span className={styles.line}>{line}</span>
      </span>
      <span aria-hidden="true">›</span>
    </button>
  );
}
