/*
 * Renders the Appearance card, whose rows keep their values in two different ways. Theme, accent
 * and text size come from the shared app settings and go back through changeAppSettings, so they
 * follow the store. Contrast, the constellations look and the hop switch each read a stored choice
 * at mount, hold it in their own state, and write both on a change.
 */
import { useState } from "react";
import type { TextSize, Theme } from "../../../bridge/records/AppSettings";
import { changeAppSettings, useAppSettings } from "../../foundation/appSettings";
import { Segmented } from "../../foundation/controls/Segmented";
import { ACCENT_CHOICES } from "../../foundation/look/accents";
import {
  CONSTELLATIONS_LOOKS,
  type Contrast,
  constellationsLook,
  contrastChoice,
  setConstellationsLook,
  setContrastChoice,
} from "../../foundation/look/appearance";
import { hopsOn, setHopsOn } from "../../foundation/motion/hops";
import { Row } from "../../foundation/rows/Row";
import { Card, Section } from "../../foundation/rows/Section";
import { SelectRow } from "../../foundation/rows/SelectRow";
import { SwitchRow } from "../../foundation/rows/SwitchRow";

/**
 * Typed by Theme, so an entry with a value that the settings record doesn't have won't compile.
 */
const THEMES: { value: Theme; label: string }[] = [
  { value: "light", label: "Light" },
  { value: "dark", label: "Dark" },
  { value: "system", label: "Match system" },
];

/**
 * The "default" entry has to stay, since the text size row shows it until the stored size is
 * known.
 */
const TEXT_SIZES: { value: TextSize; label: string }[] = [
  { value: "small", label: "Small" },
  { value: "default", label: "Default" },
  { value: "large", label: "Large" },
  { value: "larger", label: "Larger" },
];

const CONTRASTS: { value: Contrast; label: string }[] = [
  { value: "system", label: "Match system" },
  { value: "standard", label: "Standard" },
  { value: "high", label: "High" },
];

export function AppearanceSection() {
  const theme = useAppSettings((settings) => settings?.theme);
  const accent = useAppSettings((settings) => settings?.accent);
  // Until this is there, the row shows "default" but is disabled, so the fallback can't be sent as
  // if somebody had chosen it. Theme and accent have no such fallback and pass undefined on.
  const textSize = useAppSettings((settings) => settings?.textSize);
  return (
    <Section title="Appearance">
      <Card>
        <Row label="Theme" about="Match system follows your computer’s light or dark setting.">
          {() => (
            <Segmented
              label="Theme"
              options={THEMES}
              value={theme}
              onChange={(theme) => changeAppSettings({ theme })}
            />
          )}
        </Row>
        <Row
          wide
          label="Accent color"
          about="Used for buttons, highlights and badges. Works in light and dark."
        >
          {() => (
            <Segmented
              wide
              label="Accent color"
              options={ACCENT_CHOICES}
              value={accent}
              onChange={(accent) => changeAppSettings({ accent })}
            />
          )}
        </Row>
        <SelectRow
          label="Text size"
          place="text-size"
          options={TEXT_SIZES}
          value={textSize ?? "default"}
          disabled={!textSize}
          onChange={(textSize) => changeAppSettings({ textSize })}
        />
        <ContrastRow />
        <ConstellationsLookRow />
        <HopRow />
      </Card>
    </Section>
  );
}

function ContrastRow() {
  // From here on the row knows only its own state: a contrast set elsewhere while it is mounted
  // wouldn't show until it mounts again.
  const [contrast, setContrast] = useState(contrastChoice);
  return (
    <SelectRow
      label="Contrast"
      about="High makes text darker and lines easier to see."
      place="contrast"
      options={CONTRASTS}
      value={contrast}
      onChange={(choice) => {
        // Choosing "high" stores "high" first and then gives the same value to the row, so the two
        // agree.
        setContrastChoice(choice);
        setContrast(choice);
      }}
    />
  );
}

function ConstellationsLookRow() {
  // The function itself is passed, not its result, so React calls it for the first render instead
  // of reading the stored look on each one.
  const [look, setLook] = useState(constellationsLook);
  return (
    <SelectRow
      label="Constellations look"
      about="The colors of the constellations sidebar. Ember night is the original."
      place="cx-look"
      options={CONSTELLATIONS_LOOKS}
      value={look}
      onChange={(choice) => {
        setConstellationsLook(choice);
        setLook(choice);
      }}
    />
  );
}

function HopRow() {
  const [on, setOn] = useState(hopsOn);
  return (
    <SwitchRow
      label="Hop when someone messages you"
      about="Their picture hops once in your chats and on the dock. Pinned chats hop a little higher."
      on={on}
      onChange={(on) => {
        // This on is the new value and hides the outer one, which still holds the old; both calls
        // need the new one.
        setHopsOn(on);
        setOn(on);
      }}
    />
  );
}
