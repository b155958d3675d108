import { OutsideLink } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./CfxCard.module.css";
import { cfxConnectUrl, cfxJoinPage, joinAddress, PLATFORM_NAME } from "./joinLinks";
import { useServerCard } from "./lookUp";

/** What a FiveM or RedM join link becomes under a message. Key it by its code. */
export function CfxCard({ code }: { code: string }) {
  const card = useServerCard(code);
  if (!card) return <div className={styles.placeholder} aria-hidden="true" />;

  const { lookup, found, game, name, players, maxPlayers } = card;
  if (lookup && !found) {
    return (
      <div className={styles.card}>
        <div className={styles.words}>
          <p className={styles.kicker}>{PLATFORM_NAME} server</p>
          <p className={styles.offline}>This server isn't online right now.</p>
        </div>
      </div>
    );
  }

  const gameName = game === "redm" ? "RedM" : "FiveM";
  return (
    <div className={styles.card}>
      <span className={styles.mark} data-game={game} aria-hidden="true">
        {lookup ? gameName[0] : "Cfx"}
      </span>
      <div className={styles.words}>
        <p className={styles.kicker}>{lookup ? gameName : "FiveM / RedM"} server</p>
        <p className={styles.name}>
          <EmojiText text={name || joinAddress(code)} />
        </p>
        {lookup && players !== undefined ? (
          <p className={styles.players}>
            {players}
            {maxPlayers !== undefined && ` / ${maxPlayers}`} playing
          </p>
        ) : (
          <p>Opens in FiveM or RedM</p>
        )}
      </div>
      <OutsideLink small href={lookup && game ? cfxConnectUrl(code, game) : cfxJoinPage(code)}>
        {lookup ? "Join" : "Open"}
      </OutsideLink>
    </div>
  );
}
