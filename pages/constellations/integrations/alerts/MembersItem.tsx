/*
 * Sums up in one line how members' own streams are announced, and opens the sheet that changes it.
 * `members` decides it all: null reads as off and offers "Set up", a post reads as on and offers
 * "Edit".
 */
import type { LiveAlertsView } from "../../../../bridge/records/constellations/LiveAlerts";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { LetterBadge } from "../../../foundation/rows/LetterBadge";
import { useSheets } from "../sheets/useSheets";
import styles from "./LiveAlertsPage.module.css";
import { MembersSheet } from "./MembersSheet";
import { usePostWords } from "./usePostWords";

const TITLE = "Members' streams";

/** Whether members' own streams are announced too. */
export function MembersItem({ view }: { view: LiveAlertsView }) {
  const { members } = view;
  // Called even when `members` is null, as hooks must run in the same order on each render. The
  // words it gives then are not used.
  const { where, pings } = usePostWords(members);
  const { open, opener, during, close } = useSheets<"sheet">();
  const action = members ? "Edit" : "Set up";
  const line = members
    ? `On · in ${where} · ${pings}`
    : "Off · members who link Twitch or Kick can post their own alerts here";
  return (
    <Item
      badge={
        <LetterBadge color="var(--glow)" ink="var(--on-glow)">
          <span className={styles.star}>★</span>
        </LetterBadge>
      }
      name={TITLE}
      actions={
        <Button small look="quiet" aria-label={`${action} ${TITLE}`} {...opener("sheet")}>
          {action}
        </Button>
      }
    >
      <p>
        <EmojiText text={line} />
      </p>
      {open && <MembersSheet view={view} during={during} onClose={close} />}
    </Item>
  );
}
