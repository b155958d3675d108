import { memo } from "react";
import type { NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { atItem } from "../../../foundation/dock/atItem";
import { Item } from "../../../foundation/dock/Item";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { SpeakerIcon, StarIcon } from "../../basics/icons";
import { minimizeMiniChat, openMiniChat, useMiniChats } from "../../basics/lists/miniChats";
import { newsOf } from "../../basics/lists/news";
import type { CxPlace } from "../../basics/ways/phase";
import { NewsMark } from "./NewsMark";
import styles from "./pictures.module.css";

interface Props {
  pin: NebulaPin;
  isFirst: boolean;
  onEnter: (place: CxPlace) => void;
}

/** A nebula that I have pinned. It opens its small chat, or leads up there to talk. */
export const PinItem = memo(function PinItem({ pin, isFirst, onEnter }: Props) {
  const { constellation, nebula } = pin;
  const { id, name, color, iconVersion } = constellation;
  const place = { constellationId: id, nebulaId: nebula.id };
  const isVoice = nebula.kind === "voice";
  const isShown = useMiniChats(({ expandedId }) => expandedId === nebula.id);
  const isRunning = useMiniChats(({ open }) => open.some((each) => each.nebulaId === nebula.id));

  function press(): void {
    if (isVoice) onEnter(place);
    else if (isShown) minimizeMiniChat();
    else openMiniChat(place);
  }

  return (
    <Item
      label={`#${nebula.name} in ${name}, pinned${newsOf(nebula)}`}
      tip={
        <>
          <EmojiText text={`#${nebula.name}`} />{" "}
          <small>
            <EmojiText text={`· ${name} · pinned`} />
          </small>
        </>
      }
      at={atItem(nebula.id)}
      mark={<NewsMark {...nebula} />}
      hasChat={isShown}
      isRunning={isRunning}
      isFirst={isFirst}
      onClick={press}
    >
      {isVoice ? <SpeakerIcon size={22} /> : <StarIcon size={22} />}
      <span className={styles.tag}>
        <ConstellationIcon {...{ id, name, color, iconVersion }} size={18} />
      </span>
    </Item>
  );
});
