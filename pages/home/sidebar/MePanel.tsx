import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { dotFor, STATUS_LABEL } from "../../foundation/avatars/presence";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { GameArt } from "../../people/basics/GameArt";
import { useCover, useMyGame } from "../../people/basics/myGame";
import { MyGameLine } from "../../people/status/MyGameLine";
import { StatusButton } from "../../people/status/StatusButton";
import { changeStatus } from "../state/account";
import { openMine } from "../state/profiles";
import styles from "./MePanel.module.css";

const openMyGames = () => openMine("games");

/** Who is signed in, and how they appear to others. `children` stand at its end. */
export function MePanel({ me, children }: { me: User; children: ReactNode }) {
  const myStatus = useMyAccount((account) => account.myStatus);
  const { status, statusText } = myStatus;
  const game = useMyGame();
  const cover = useCover(game?.name);
  return (
    <section aria-label="My account" className={styles.panel}>
      <StatusButton me={me} current={myStatus} onChange={changeStatus} />
      <div className={styles.words}>
        <p className={styles.name}>
          <EmojiText text={me.displayName} />
        </p>
        <MyGameLine
          game={game}
          cover={cover}
          me={me}
          status={dotFor(status)}
          onMyGames={openMyGames}
        />
        {!game && (
          <p className={styles.line} title={statusText ?? undefined}>
            @{me.username} · <EmojiText text={statusText || STATUS_LABEL[status]} />
          </p>
        )}
      </div>
      {game?.shared && (
        <span className={styles.cover}>
          <GameArt name={game.name} cover={cover} size={27} />
        </span>
      )}
      {children}
    </section>
  );
}
