import { DEFAULT_OVERLAY, MUTE_KEYS, OPEN_KEYS } from "../../../bridge/records/Overlay";
import { Card, Section } from "../../foundation/rows/Section";
import { SelectRow } from "../../foundation/rows/SelectRow";
import { keyLabel } from "./keyLabel";
import { changeOverlay, useOverlayInfo } from "./overlayInfo";

const optionOf = <Key extends string>(value: Key) => ({ value, label: keyLabel(value) });

const TO_OPEN = OPEN_KEYS.map(optionOf);
const TO_MUTE = [...MUTE_KEYS.map(optionOf), { value: "none", label: "None" }] as const;

export function KeysSection() {
  const settings = useOverlayInfo((info) => info?.settings);
  const { openKey, muteKey } = settings ?? DEFAULT_OVERLAY;
  return (
    <Section title="Keys">
      <Card>
        <SelectRow
          label="Open and close"
          about="Esc closes it too."
          options={TO_OPEN}
          value={openKey}
          disabled={!settings}
          onChange={(key) => changeOverlay({ openKey: key })}
        />
        <SelectRow
          label="Mute and unmute"
          about="Only while you're in a call and a game is in front."
          options={TO_MUTE}
          value={muteKey ?? "none"}
          disabled={!settings}
          onChange={(key) => changeOverlay({ muteKey: key === "none" ? null : key })}
        />
      </Card>
    </Section>
  );
}
