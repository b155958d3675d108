/*
 * Tells what the picked roles open, as openedBy finds it in the constellation's detail. If it
 * finds nothing, the text says that just the nebulas everyone sees remain.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useConstellation } from "../../basics/here";
import { openedBy } from "./texts";

/** What these roles open. */
export function YoullSee({ picks }: { picks: readonly string[] }) {
  const detail = useConstellation((each) => each);
  const names = openedBy(detail, picks);
  return (
    <>
      You'll see:{" "}
      <b>
        <EmojiText text={names.join(", ") || "just the nebulas everyone sees"} />
      </b>
    </>
  );
}
