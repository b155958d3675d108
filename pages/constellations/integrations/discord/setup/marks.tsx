import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { icon } from "../../../../foundation/icons/IconFrame";
import { SpeakerIcon } from "../../../basics/icons";
import type { PairKind } from "../pairing";

/** What is said on one side is heard on the other. */
export const BridgedIcon = icon(<path d="M4 8.5h15.5m-4-4 4 4-4 4M20 15.5H4.5m4-4-4 4 4 4" />, {
  size: 16,
});

/** A channel's or a nebula's. */
export const ChannelName = ({ kind, name }: { kind: PairKind; name: string }) => (
  <>
    {kind === "voice" ? <SpeakerIcon size={13} /> : "# "}
    <EmojiText text={name} />
  </>
);
