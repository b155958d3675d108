import { useEffect } from "react";
import { POPUPS } from "../../../bridge/records/Overlay";
import { nimbro } from "../../foundation/bridge";
import { Card, Section, Sections } from "../../foundation/rows/Section";
import { SwitchRow } from "../../foundation/rows/SwitchRow";
import { GamesSection } from "./GamesSection";
import { InGameSection } from "./InGameSection";
import { KeysSection } from "./KeysSection";
import { MainSection } from "./MainSection";
import { changeOverlay, followOverlay, useOverlayInfo } from "./overlayInfo";

const POPUP_NAMES = {
  messages: "Messages",
  calls: "Incoming calls",
  constellations: "Constellation messages",
  friends: "Friends coming online and requests",
};

/** What lies over a game, how it looks there, and over which games. */
export function OverlaySettings() {
  const isSupported = useOverlayInfo((info) => info?.supported !== false);
  useEffect(followOverlay, []);
  // Nobody could tell where a trial comes from once its button has gone.
  useEffect(() => () => nimbro.overlay.preview(false), []);

  if (!isSupported) {
    return <Section title="Game overlay" about="The game overlay is part of Nimbro for Windows." />;
  }
  return (
    <Sections>
      <MainSection />
      <KeysSection />
      <InGameSection />
      <PopupsSection />
      <GamesSection />
    </Sections>
  );
}

function PopupsSection() {
  const popups = useOverlayInfo((info) => info?.settings.popups);
  return (
    <Section
      title="Pop-ups in game"
      about="They show over the game instead of as Windows notifications, and follow your mute and Do not disturb settings."
    >
      <Card>
        {POPUPS.map((kind) => (
          <SwitchRow
            key={kind}
            label={POPUP_NAMES[kind]}
            on={popups?.[kind]}
            onChange={(on) => changeOverlay({ popups: { [kind]: on } })}
          />
        ))}
      </Card>
    </Section>
  );
}
