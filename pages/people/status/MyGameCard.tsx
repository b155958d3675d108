import { Avatar } from "../../foundation/avatars/Avatar";
import { playedFor } from "../../foundation/avatars/timeTexts";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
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

interface Props extends MyGameProps {
  /** What friends read while the game is shared. */
  line: string;
  button: Element;
  onClose: () => void;
}

export function MyGameCard({ game, cover, me, status, line, button, onMyGames, onClose }: Props) {
  const played = useMinuteClock(({ now }) => playedFor(game, now));
  return (
    <PanelCard button={button} label={TITLE} className={styles.card} onClose={onClose}>
      <div className={styles.game}>
        <GameArt name={game.name} cover={cover} />
        <div>
          <strong>
            <EmojiText text={game.name} />
          </strong>
          <p>
            {played === "just started" ? "Just started" : `Playing for ${played}`}
            {` · ${FROM[game.from]}`}
          </p>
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
            <EmojiText text={game.shared ? line : "Your normal status (not the game)"} />
          </p>
        </div>
      </div>

      <GameSharing
        game={game}
        onClose={onClose}
        onMyGames={() => {
          onClose();
          onMyGames();
        }}
      />
    </PanelCard>
  );
}
