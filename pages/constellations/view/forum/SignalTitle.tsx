import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { EmojiText } from "../../../foundation/emoji/EmojiText";

export const SignalTitle = ({ signal }: { signal: Pick<Thread, "title" | "pinned"> }) => (
  <>
    {signal.pinned && (
      <span role="img" aria-label="Pinned">
        <EmojiText text="📌" />{" "}
      </span>
    )}
    <EmojiText text={signal.title} />
  </>
);
