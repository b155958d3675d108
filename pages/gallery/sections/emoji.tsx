/*
 * Tries out emoji in two ways: picked from the picker into a text, and written in fixed sample
 * texts. Both end in Words, which decides on the size once and passes it on to the paragraph and
 * to the custom emoji. Picking keeps the picked text only in its own state, so it is gone once the
 * section is unmounted.
 */
import { useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { onlyEmoji, typedFor } from "../../foundation/emoji/custom/inText";
import { WithCustomEmoji } from "../../foundation/emoji/custom/WithCustomEmoji";
import { EmojiPicker, preparesPicker } from "../../foundation/emoji/EmojiPicker";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { isJumbo } from "../../foundation/emoji/inText";
import { DUSK, HILLS } from "../answers";
import { Specimen } from "../Specimen";

const REFS = [DUSK, HILLS];

function Words({ text }: { text: string }) {
  // Either test is enough. isJumbo sees only the text, while onlyEmoji is given REFS as well and
  // so can take custom emoji into account.
  const jumbo = isJumbo(text) || onlyEmoji(text, REFS);
  return (
    <p className={jumbo ? "emoji-jumbo" : undefined}>
      <WithCustomEmoji
        text={text}
        refs={REFS}
        jumbo={jumbo}
        renderText={(plain, key) => <EmojiText key={key} text={plain} />}
      />
    </p>
  );
}

function Picking() {
  // Both the switch and the place of the picker: while this holds the button, the picker is open
  // there, and undefined means closed.
  const [anchor, setAnchor] = useState<Element>();
  const [picked, setPicked] = useState("");
  const close = () => setAnchor(undefined);

  return (
    <>
      <Button
        small
        {...preparesPicker("gallery")}
        onClick={(event) => setAnchor(anchor ? undefined : event.currentTarget)}
      >
        Add emoji
      </Button>
      <section aria-label="Picked">
        <Words text={picked} />
      </section>
      {anchor && (
        <EmojiPicker
          anchor={anchor}
          userId="gallery"
          label="Add emoji to your message"
          allowMultiple
          onPick={(text, keepOpen) => {
            setPicked(picked + typedFor(text));
            // With keepOpen set the picker stays, so that several emoji can follow one another,
            // each added to the end of picked.
            if (!keepOpen) close();
          }}
          onClose={close}
        />
      )}
    </>
  );
}

export function Section() {
  return (
    <>
      <Specimen title="Picker">
        <Picking />
      </Specimen>
      <Specimen title="In a text" column>
        <Words text="Good evening 👋🏽 The fireflies are out ✨ Bring 🍵 and the 👨‍👩‍👧, we start at 9️⃣ ❤️" />
        <Words text="A constellation’s own, like :dusk: and :quiet_hills:, tell where they are from." />
        <Words text="Signs stay signs: © 2026, #1, :unknown:" />
      </Specimen>
      <Specimen title="Nothing but emoji">
        <Words text="🌙🦉🌿" />
        <Words text=":dusk: :quiet_hills:" />
      </Specimen>
    </>
  );
}
