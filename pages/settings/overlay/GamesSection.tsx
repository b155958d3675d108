/*
 * Lists the games the overlay knows, each with a switch for the overlay in that game. Both the
 * games and the exceptions come from the overlay's info, and a switch reports to `switchGame` by
 * name. Until the info is there, only the title shows; an empty list gets a note instead.
 */
import { Switch } from "../../foundation/controls/Switch";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { Row } from "../../foundation/rows/Row";
import { Card, Section } from "../../foundation/rows/Section";
import styles from "./OverlaySettings.module.css";
import { switchGame, useOverlayInfo } from "./overlayInfo";

export function GamesSection() {
  const games = useOverlayInfo((info) => info?.games);
  const offGames = useOverlayInfo((info) => info?.settings.offGames);
  return (
    <Section title="Games">
      {games && (
        <Card>
          {games.map((game) => {
            // Only the games that are off are stored, so one not listed is on. With `offGames`
            // holding just "Chess", "Chess" is off and a newly found game starts on.
            const isOn = !offGames?.includes(game);
            return (
              <Row
                key={game}
                label={<EmojiText text={game} />}
                about={isOn ? "Overlay on" : "Overlay off"}
              >
                {(control) => (
                  <Switch
                    {...control}
                    aria-label={`Overlay in ${game}`}
                    checked={isOn}
                    onChange={(on) => switchGame(game, on)}
                  />
                )}
              </Row>
            );
          })}
          {games.length === 0 && (
            <p className={styles.note}>
              Games you play show here, so you can turn the overlay off for any of them. Nimbro
              finds games the same way as “Show what I'm playing”.
            </p>
          )}
        </Card>
      )}
    </Section>
  );
}
