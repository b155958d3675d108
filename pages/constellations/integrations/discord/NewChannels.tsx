/*
 * Shows a card for a channel made on Discord that could not be matched, with the ways to bridge
 * it, to go to the settings or to put it off. The channels come from the copy that unmatched holds
 * for the constellation. Only the first is shown, so the next has its turn once that one has left
 * the list. Making a nebula takes the right to manage nebulas; the other two ways are open without
 * it.
 */
import { useLayoutEffect } from "react";
import type { DiscordChannel } from "../../../../bridge/records/constellations/DiscordBridge";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCopyOf } from "../../administration/basics/pageCopy";
import { useDetail } from "../../basics/details";
import { can } from "../../basics/rights";
import { openSettings } from "../../basics/settings";
import { BridgeIcon } from "./BridgeIcon";
import styles from "./NewChannels.module.css";
import { bridgeChannel, dismissChannel, forgetChannels, unmatched } from "./unmatched";

/** Asks what becomes of channels that were made on Discord, one after the other. */
export function NewChannels({ constellationId }: { constellationId: string }) {
  // A copy that isn't there yet and an empty list both give undefined, and then nothing is drawn.
  const channel = useCopyOf(unmatched, constellationId)?.newChannels[0];
  // Runs before the browser paints, and again for another constellation. The arrow hands on what
  // forgetChannels returns, and React would run a returned function as the clean-up, so braces
  // here would change the meaning.
  useLayoutEffect(() => forgetChannels(constellationId), [constellationId]);
  // The key gives each channel a card of its own. Without it the busy state of one would pass to
  // the next.
  return channel && <NewChannel key={channel.id} {...{ constellationId, channel }} />;
}

interface Props {
  constellationId: string;
  channel: DiscordChannel;
}

function NewChannel({ constellationId, channel: { id, name, parent, voice } }: Props) {
  const mayMake = useDetail(constellationId, (detail) => can(detail, "manageNebulas"));
  const [busy, run] = useBusy();
  const title = voice
    ? `New voice channel on Discord: ${name}`
    : `New channel on Discord: #${name}`;
  // The space is part of the text, so the sentence closes up without a parent: "server, but" or
  // "server (in News), but".
  const where = parent ? ` (in ${parent})` : "";
  return (
    <div role="status" className={styles.card}>
      <BridgeIcon size={24} />
      <p className={styles.words}>
        <strong className={styles.title}>
          <EmojiText text={title} />
        </strong>{" "}
        <EmojiText
          text={`It was added to your Discord server${where}, but we couldn’t match it to a nebula.`}
        />
      </p>
      <div className={styles.ways}>
        {mayMake && (
          <Button
            small
            disabled={busy}
            aria-busy={busy}
            onClick={() => run(() => bridgeChannel(constellationId, id))}
          >
            {voice ? "Make a voice nebula and bridge" : "Make a nebula and bridge"}
          </Button>
        )}
        <Button small look="quiet" onClick={() => openSettings(constellationId, "discord")}>
          Bridge manually…
        </Button>
        <Button small look="quiet" onClick={() => dismissChannel(constellationId, id)}>
          Not now
        </Button>
      </div>
    </div>
  );
}
