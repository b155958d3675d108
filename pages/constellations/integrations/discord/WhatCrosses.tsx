/*
 * Lists what goes across the bridge, with a switch for each setting. Messages and replies have no
 * setting behind them, so their switch is on and can't be moved. The others take their position
 * from the settings handed in and send a change through useBridgeChange, with no state of their
 * own here.
 */
import type { DiscordSettings } from "../../../../bridge/records/constellations/DiscordBridge";
import { Card, Section } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { discordApi } from "./bridge";
import { useBridgeChange } from "./useBridgeChange";

interface Toggle {
  name: keyof DiscordSettings;
  label: string;
  about?: string;
}

const TOGGLES: Toggle[] = [
  { name: "edits", label: "Edits and deletes" },
  { name: "files", label: "Pictures and files (up to 25 MB)" },
  { name: "names", label: "Discord nicknames + avatars in Nimbro" },
  { name: "everyone", label: "@everyone / @here pings from Discord" },
  {
    name: "autoBridge",
    label: "Bridge new Discord channels automatically",
    about:
      "A channel made in Discord later is bridged with the nebula that has its name. If none does, you’re asked what to do. Private Discord channels are never bridged this way.",
  },
];

export const WhatCrosses = ({ settings }: { settings: DiscordSettings }) => (
  <Section title="What goes across">
    <Card>
      <SwitchRow label="Messages and replies" on disabled onChange={() => {}} />
      {TOGGLES.map((toggle) => (
        <ToggleRow key={toggle.name} {...toggle} on={settings[toggle.name]} />
      ))}
    </Card>
  </Section>
);

function ToggleRow({ name, ...row }: Toggle & { on: boolean }) {
  // Called in each row rather than once for the list, so that only the switch that was moved is
  // marked busy.
  const { disabled, busy, change } = useBridgeChange();
  // A change names its own setting alone: switching "files" off sends { files: false }.
  return (
    <SwitchRow
      {...row}
      disabled={disabled}
      busy={busy}
      onChange={(on) => change((id) => discordApi.changeSettings(id, { [name]: on }))}
    />
  );
}
