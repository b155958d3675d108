/*
 * Holds the accent and the dark mode in one state object, and hands that object to
 * `applyAppearance` whenever it is replaced. Both controls copy the current look and change one
 * field, so neither loses the other's choice.
 */
import { useLayoutEffect, useState } from "react";
import { ACCENTS, type Appearance } from "../../bridge/records/AppSettings";
import { Checkbox } from "../foundation/controls/Checkbox";
import { applyAppearance } from "../foundation/look/appearance";
import styles from "./Gallery.module.css";

export function LookSwitches() {
  // The system's scheme is read on mount only; if it changes later, the box stays as it is.
  const [look, setLook] = useState<Appearance>(() => ({
    accent: "orange",
    dark: matchMedia("(prefers-color-scheme: dark)").matches,
  }));
  // A layout effect runs before the browser paints, so a switch and the new look show together.
  useLayoutEffect(() => applyAppearance(look), [look]);

  return (
    <div className={styles.switches}>
      <fieldset aria-label="Accent">
        {ACCENTS.map((accent) => (
          <label key={accent}>
            <input
              type="radio"
              name="accent"
              checked={accent === look.accent}
              onChange={() => setLook({ ...look, accent })}
            />
            {accent}
          </label>
        ))}
      </fieldset>
      <Checkbox checked={look.dark} onChange={(dark) => setLook({ ...look, dark })}>
        Dark
      </Checkbox>
    </div>
  );
}
