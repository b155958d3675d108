import { type ComponentProps, useState } from "react";
import type { PresenceStatus } from "../../../bridge/records/Presence";
import type { User } from "../../../bridge/records/User";
import { activityLine } from "../../foundation/avatars/presence";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { EyeClosedIcon } from "../../foundation/icons/forms";
import { useMenuButton } from "../../foundation/menus/useMenuButton";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useLoaded } from "../../foundation/useLoaded";
import type { MyGame } from "../basics/myGame";
import styles from "./MyGameLine.module.css";

const loadMyGameCard = () => import("./MyGameCard");

export interface MyGameProps {
  /** Null when none runs. */
  game: MyGame | null;
  /** The id of its picture. */
  cover: string | null;
  me: User;
  /** As friends see it. */
  status: PresenceStatus;
  onMyGames: () => void;
}

/** What friends see that I play. It opens a card in which that can be changed. */
export function MyGameLine(props: MyGameProps) {
  const { opener, menu } = useMenuButton();
  /** The next game has another one. */
  const [line, setLine] = useState<Element | null>(null);
  const { MyGameCard } = useLoaded(loadMyGameCard, menu !== null);
  return (
    <>
      {props.game && <Line ref={setLine} game={props.game} {...opener} />}
      {menu && MyGameCard && (
        <MyGameCard {...props} button={line ?? menu.at} onClose={menu.onClose} />
      )}
    </>
  );
}

function Line({ game, ...opener }: { game: MyGame } & ComponentProps<"button">) {
  const { name, shared } = game;
  const line = useMinuteClock(({ now }) => activityLine(game, now));
  return (
    <button
      type="button"
      className={styles.line}
      data-shared={shared || undefined}
      title={shared ? line : `Only you see this · Playing ${name}`}
      {...opener}
      aria-haspopup="dialog"
    >
      {shared ? <GamepadIcon size={15} /> : <EyeClosedIcon size={14} />}
      {/* A label on the button itself would have to contain the words on screen. */}
      <span
        role="img"
        aria-label={shared ? `What friends see: ${line}` : `Only you see this: Playing ${name}`}
      >
        <EmojiText text={shared ? line : `Only you · Playing ${name}`} />
      </span>
    </button>
  );
}
