import { useState } from "react";
import { Avatar } from "../../foundation/avatars/Avatar";
import { activityLine } from "../../foundation/avatars/presence";
import { playedFor } from "../../foundation/avatars/timeTexts";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useAfterChange } from "../../foundation/useAfterChange";
import { GameArt } from "../basics/GameArt";
import { GameCredit } from "../basics/GameCredit";
import { GameSharing } from "./GameSharing";
import styles from "./MyGameCard.module.css";
import type { MyGameProps } from "./MyGameLine";
import { PanelCard } from "./PanelCard";

const TITLE = "What friends see";

const FROM = {
  here: "found on this computer",
  steam: "from Steam",
  elsewhere: "from your other computer",
};

/**
 * Serves as the start and as the reset, so the game and its picture are dropped together.
 */
const NO_GAME: Pick<MyGameProps, "game" | "cover"> = { game: null, cover: null };

interface Props extends MyGameProps {
  button: Element;
  onClose: () => void;
}

/**
 * The rest, running, is the game and cover of this moment, as opposed to the copy kept below.
 */
export function MyGameCard({ me, status, button, onMyGames, onClose, ...running }: Props) {
  /** Whose right name somebody tells. The card outlasts that game. */
  const [wrong, setWrong] = useState(NO_GAME);
  // A running game comes first: if another one starts while a copy is kept, the card shows the new
  // one. Game and cover are taken from the same source.
  const { game, cover } = running.game ? running : wrong;
  // Asks for running.game and not game: a kept copy has ended, so no playing time is shown for it.
  const played = useMinuteClock(({ now }) => running.game && playedFor(running.game, now));
  // Falsy when nothing runs or the game isn't shared. The text below then falls back to the normal
  // status.
  const seen = useMinuteClock(({ now }) => running.game?.shared && activityLine(running.game, now));
  // The test inside the callback limits the closing to the case without a game. The hook has to
  // stand before the early return, as React needs the same hooks in each render.
  useAfterChange(game === null, () => game === null && onClose());
  if (!game) return null;

  return (
    <PanelCard button={button} label={TITLE} className={styles.card} onClose={onClose}>
      <div className={styles.game}>
        <GameArt name={game.name} cover={cover} />
        <div>
          <strong>
            <EmojiText text={game.name} />
          </strong>
          {played && (
            <p>
              {played === "just started" ? "Just started" : `Playing for ${played}`}
              {` · ${FROM[game.from]}`}
            </p>
          )}
          {cover && <GameCredit />}
        </div>
      </div>

      <h2 className={styles.title}>{TITLE}</h2>
      <div className={styles.me}>
        <Avatar
          id={me.id}
          name={me.displayName}
          avatarVersion={me.avatarVersion}
          size={36}
          status={status}
          ring="var(--hollow)"
        />
        <div>
          <strong>
            <EmojiText text={me.displayName} />
          </strong>{" "}
          <small>@{me.username}</small>
          <p>
            <EmojiText text={seen || "Your normal status (not the game)"} />
          </p>
        </div>
      </div>

      <GameSharing
        game={game}
        hasEnded={!running.game}
        onOutlast={(outlasts) => setWrong(outlasts ? { game, cover } : NO_GAME)}
        onClose={onClose}
        onMyGames={() => {
          onClose();
          onMyGames();
        }}
      />
    </PanelCard>
  );
}
