/*
 * A button that shows a hand in the present tone and opens a menu of swatches beside it. The tone
 * is held by the caller: a swatch hands its index up through `onChoose`, and the new tone comes
 * back as a prop. Only whether the menu is open is kept here.
 */
import { type KeyboardEvent, useState } from "react";
import { useLayer } from "../../layers/useLayer";
import { withTone } from "../data";
import { Emoji } from "../Emoji";
import styles from "./ToneChoice.module.css";

/** By tone. The colours are those of the pictures. */
const TONE_SWATCHES = [
  { label: "Default skin tone", colour: "#ffcc4d" },
  { label: "Light skin tone", colour: "#f7dece" },
  { label: "Medium-light skin tone", colour: "#f3d2a2" },
  { label: "Medium skin tone", colour: "#d5ab88" },
  { label: "Medium-dark skin tone", colour: "#af7e57" },
  { label: "Dark skin tone", colour: "#7c533e" },
];

/** Spelled out, so that the button works before the data has loaded. */
const WAVE = { emoji: "✋", skins: ["✋🏻", "✋🏼", "✋🏽", "✋🏾", "✋🏿"] };

/**
 * A tone is an index into `TONE_SWATCHES`, from 0 for the default to 5 for dark.
 */
interface Props {
  tone: number;
  onChoose(tone: number): void;
}

/**
 * The swatches are the menu's only children, so a sibling is always the next tone. At either end
 * there is none, and the focus stays: left from "Light skin tone" leads to the default, and left
 * again leads nowhere. Other keys are not touched.
 */
function stepToNeighbour({ key, currentTarget }: KeyboardEvent): void {
  if (key !== "ArrowLeft" && key !== "ArrowRight") return;
  const next = key === "ArrowLeft" ? currentTarget.previousSibling : currentTarget.nextSibling;
  if (next instanceof HTMLElement) next.focus();
}

function ToneMenu(props: Props & { anchor: Element; onClose(): void }) {
  const { tone, anchor, onChoose, onClose } = props;
  const menu = useLayer({ onClose, anchor, holdsFocus: true });

  return (
    <div ref={menu} className={styles.menu} role="menu" aria-label="Skin tone">
      {TONE_SWATCHES.map(({ label, colour }, swatch) => (
        <button
          key={label}
          type="button"
          role="menuitemradio"
          aria-label={label}
          aria-checked={swatch === tone}
          data-autofocus={swatch === tone || undefined}
          title={label}
          style={{ background: colour }}
          onKeyDown={stepToNeighbour}
          onClick={() => {
            onChoose(swatch);
            onClose();
          }}
        />
      ))}
    </div>
  );
}

export function ToneChoice({ tone, onChoose }: Props) {
  // Both the element that the menu is placed by and the sign that it is open. A second press
  // clears it.
  const [anchor, setAnchor] = useState<Element>();

  return (
    <div className={styles.choice}>
      <button
        type="button"
        className={styles.button}
        aria-label={`Skin tone: ${TONE_SWATCHES[tone]?.label}`}
        aria-haspopup="menu"
        aria-expanded={anchor !== undefined}
        title="Skin tone"
        onClick={(event) => setAnchor(anchor ? undefined : event.currentTarget)}
      >
        <Emoji emoji={withTone(WAVE, tone)} />
      </button>
      {anchor && <ToneMenu {...{ tone, anchor, onChoose }} onClose={() => setAnchor(undefined)} />}
    </div>
  );
}
