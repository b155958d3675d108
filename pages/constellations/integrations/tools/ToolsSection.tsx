import type { Giveaway } from "../../../../bridge/records/constellations/BuiltInTools";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Section, SmallPrint } from "../../../foundation/rows/Section";
import { formatWith } from "../../../foundation/time/formatWith";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { TILES, Tile } from "./Tile";
import styles from "./ToolsSection.module.css";
import { builtInTools } from "./tools";

/** What the constellation does by itself. */
export function ToolsSection() {
  const view = usePageCopy(builtInTools);
  const running = view?.giveaways.filter(({ endedAt }) => endedAt === null) ?? [];
  return (
    <Section
      title="Nimbro tools"
      about="Built in and free, no bot to invite. They post as “Nimbro”."
    >
      <ul className={styles.tiles}>
        {TILES.map((tile) => (
          <Tile key={tile.id} {...tile} tools={view?.tools} />
        ))}
      </ul>
      {running.length > 0 && <Running giveaways={running} />}
    </Section>
  );
}

const endOf = formatWith({ weekday: "short", hour: "numeric", minute: "2-digit" });

function Running({ giveaways }: { giveaways: readonly Giveaway[] }) {
  useTimeZone();
  const list = giveaways.map(({ prize, endsAt }) => `${prize} (ends ${endOf(endsAt)})`).join(", ");
  return (
    <SmallPrint>
      <EmojiText text={`Giveaways running: ${list}`} />
    </SmallPrint>
  );
}
