import { useEffect, useState } from "react";
import type { InvitePreview } from "../../../../bridge/records/constellations/Joining";
import { memberCountLabel } from "../../../chat/basics/titles";
import { answerOf, type Tell } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { firstName } from "../../../people/basics/names";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { api } from "../../basics/client";
import { accentStyle, bannerIconColorsOf } from "../../basics/colors";
import { GalaxyIcon } from "../../basics/icons";
import { useCards } from "../../basics/lists/lists";
import { enterBy } from "../../basics/ways/joining";
import { BannerArt } from "../art/BannerArt";
import { expiresText } from "./expiresText";
import styles from "./InviteCard.module.css";
import { lookUp, useLookups } from "./lookUp";

const BANNER = { width: 380, height: 76 };
const ICON_SIZE = 48;

interface Props {
  code: string;
  /** Without the line that tells who made it. */
  compact?: boolean;
  /** Leads up to it. */
  onOpen: (constellationId: string) => void;
  onProblem: Tell;
}

/** What the link of an invite leads to. */
export function InviteCard({ code, compact, ...actions }: Props) {
  // What shows stays until the next code is known.
  const [shownCode, setShownCode] = useState(code);
  const isKnown = useLookups((lookups) => lookups.has(code));
  if (isKnown && shownCode !== code) setShownCode(code);
  const lookup = useLookups((lookups) => lookups.get(shownCode));
  useEffect(() => void lookUp(code), [code]);

  if (lookup?.ok === false && lookup.hide) return null;
  return (
    <div className={compact ? styles.compact : styles.invite}>
      {!lookup && <div className={styles.coming} aria-hidden="true" />}
      {lookup?.ok === false && <DeadCard />}
      {lookup?.ok && (
        <LiveCard key={shownCode} code={shownCode} preview={lookup.preview} {...actions} />
      )}
      {lookup?.ok && !compact && <Origin {...lookup.preview} />}
    </div>
  );
}

function DeadCard() {
  return (
    <div className={styles.card} data-dead>
      <div className={styles.banner} />
      <span className={styles.icon}>
        <GalaxyIcon size={24} />
      </span>
      <div className={styles.words}>
        <p>Invite to a constellation</p>
        <p className={styles.dead}>This invite has expired or doesn't work any more.</p>
      </div>
    </div>
  );
}

interface LiveProps extends Pick<Props, "code" | "onOpen" | "onProblem"> {
  preview: InvitePreview;
}

function LiveCard({ code, preview: { constellation }, onOpen, onProblem }: LiveProps) {
  const { id, name, onlineCount, memberCount } = constellation;
  const isMine = useCards((cards) => cards.some((card) => card.id === id));
  const [busy, run] = useBusy();

  async function ask() {
    const answer = await answerOf(api.joinLink(code), onProblem);
    if (answer) void lookUp(code, true);
    return answer;
  }

  /** Whoever has turned to another invite meanwhile stays with that one. */
  const join = (isWanted: () => boolean) =>
    enterBy(ask(), ({ constellation }) => (isWanted() ? constellation.id : null), onOpen);

  return (
    <div className={`accented ${styles.card}`} style={accentStyle(constellation)}>
      <div className={styles.banner}>
        <BannerArt of={constellation} {...BANNER} />
      </div>
      <span className={styles.icon}>
        <ConstellationIcon
          {...constellation}
          size={ICON_SIZE}
          colors={bannerIconColorsOf(constellation)}
        />
      </span>
      <div className={styles.words}>
        <p>Invite to a constellation</p>
        <p className={styles.name} title={name}>
          <EmojiText text={name} />
        </p>
        <p className={styles.counts}>
          {onlineCount} online now · {memberCountLabel(memberCount)}
        </p>
      </div>
      <Button
        small
        disabled={busy}
        aria-busy={busy}
        onClick={() => (isMine ? onOpen(id) : run(join))}
      >
        {isMine ? "Open" : busy ? "Joining…" : "Join"}
      </Button>
    </div>
  );
}

/** Who made the link, and how long it lasts. */
function Origin({ by, expiresAt }: Pick<InvitePreview, "by" | "expiresAt">) {
  const expires = useMinuteClock(({ now }) => expiresAt && expiresText(expiresAt, now));
  const line = [by && `Invite from ${firstName(by)}`, expires].filter(Boolean).join(" · ");
  return (
    line && (
      <p className={styles.origin}>
        <EmojiText text={line} />
      </p>
    )
  );
}
