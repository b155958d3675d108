/*
 * Draws the linked Steam account with its sync state, its switches and a hint on Steam's privacy
 * settings. Syncing and unlinking are the parent's work, with syncing and busy telling how far
 * that is, while the switches save on their own through changeSteam. The switches are drawn from a
 * table, so the account's settings and the rows meet at one key.
 */
import type { SteamAccount, SteamSettings } from "../../../../bridge/records/LinkedAccount";
import { monthAndDay } from "../../../chat/basics/times";
import type { Tell } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { AboutIcon } from "../../icons";
import { changeSteam } from "./accounts";
import styles from "./connections.module.css";
import { SiteBadge } from "./SiteBadge";
import { gamesText, syncedAgo } from "./texts";

/**
 * The key does three jobs: it identifies the row for React, reads the present value from the
 * settings and names the setting in the change. Its type lets in only keys of SteamSettings.
 */
const SWITCHES: { key: keyof SteamSettings; label: string; about: string }[] = [
  {
    key: "myGames",
    label: "Add my Steam games to My games",
    about: "Real playtime from Steam, including games played on other computers",
  },
  {
    key: "playing",
    label: 'Show "Playing" from Steam',
    about: "When you play on another PC or a Steam Deck, friends see it too",
  },
  {
    key: "showLink",
    label: "Show my Steam profile link on my profile",
    about: "Who sees it follows My games (Everyone / Friends / Only me)",
  },
];

interface Props {
  account: SteamAccount;
  /**
   * A sync is out. It disables the sync button and changes its label, while busy only disables it.
   */
  syncing: boolean;
  /** Another request about an account is out. */
  busy: boolean;
  onSync: () => void;
  /**
   * Only asks the question, so its button stays usable during a sync. The parent holds back the
   * confirming instead.
   */
  onUnlink: () => void;
  tell: Tell;
}

export function SteamCard({ account, syncing, busy, onSync, onUnlink, tell }: Props) {
  const { displayName, linkedAt, gameCount, syncedAt, settings } = account;
  // Taken from the minute clock, so that the text grows older while the page stays open.
  const synced = useMinuteClock(({ now }) => syncedAgo(syncedAt, now));
  // Compared with undefined, so that a count of 0 is still shown. An unknown count gives false,
  // which React draws as nothing. With 1234 games and no sync the line reads "Linked Mar 5 · 1,234
  // games · not synced yet", with the comma set by the locale.
  const games = gameCount !== undefined && `${gamesText(gameCount, gameCount.toLocaleString())} · `;
  return (
    <div className={styles.steam}>
      <Card>
        <Item
          badge={<SiteBadge site="steam" />}
          name={<EmojiText text={`Steam · ${displayName}`} />}
          actions={
            <>
              <Button
                small
                look="quiet"
                disabled={syncing || busy}
                aria-busy={syncing}
                onClick={({ detail }) => detail < 2 && onSync()}
              >
                {syncing ? "Syncing…" : "Sync now"}
              </Button>
              <Button small look="wary" aria-label="Unlink Steam" onClick={onUnlink}>
                Unlink
              </Button>
            </>
          }
        >
          <p>
            Linked {monthAndDay(linkedAt)} · {games}
            {synced}
          </p>
        </Item>
        {SWITCHES.map(({ key, ...row }) => (
          <SwitchRow
            key={key}
            {...row}
            on={settings[key]}
            onChange={(on) => void changeSteam({ [key]: on }, tell)}
          />
        ))}
      </Card>
      <p className={styles.hint}>
        <AboutIcon size={16} />
        <span>
          Steam only shares playtime when your Steam profile's <strong>Game details</strong> are set
          to Public (Steam → your profile → Edit Profile → Privacy Settings).
        </span>
      </p>
    </div>
  );
}
