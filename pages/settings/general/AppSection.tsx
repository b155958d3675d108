/*
 * Renders the App card of the general settings: two switches for the desktop app, left out on the
 * web, and one for error reports. The desktop switches read the shared app settings and hand each
 * flip to changeAppSettings, while the error report switch keeps its own copy in component state.
 */
import { useState } from "react";
import { changeAppSettings, useAppSettings } from "../../foundation/appSettings";
import { errorReportsOn, setErrorReportsOn } from "../../foundation/errorReports";
import { isMac, isWeb } from "../../foundation/platform";
import { Card, Section } from "../../foundation/rows/Section";
import { SwitchRow } from "../../foundation/rows/SwitchRow";

const START = isMac ? "Open Nimbro at login" : "Open Nimbro when my computer starts";

const TRAY = isMac
  ? {
      label: "Show Nimbro in the menu bar",
      about:
        "Closing the window keeps Nimbro running in the Dock, so you still get messages and calls.",
    }
  : {
      label: "Keep running in the system tray when closed",
      about: "So you still get messages and calls after closing the window.",
    };

export const AppSection = () => (
  <Section title="App">
    <Card>
      {!isWeb && <StartAndTrayRows />}
      <ErrorReportsRow />
    </Card>
  </Section>
);

function StartAndTrayRows() {
  const openAtLogin = useAppSettings((settings) => settings?.openAtLogin);
  const closeToTray = useAppSettings((settings) => settings?.closeToTray);
  // Three outcomes matter here: true enables the switch, false disables it and says why, and
  // undefined, before the settings are there, disables it without that explanation.
  const canStart = useAppSettings((settings) => settings?.startupAvailable);
  return (
    <>
      <SwitchRow
        label={START}
        about={canStart === false && "Works in the installed app (not while developing)."}
        on={openAtLogin}
        disabled={!canStart}
        onChange={(openAtLogin) => changeAppSettings({ openAtLogin })}
      />
      <SwitchRow
        {...TRAY}
        on={closeToTray}
        onChange={(closeToTray) => changeAppSettings({ closeToTray })}
      />
    </>
  );
}

function ErrorReportsRow() {
  const [on, setOn] = useState(errorReportsOn);
  return (
    <SwitchRow
      label="Send error reports"
      about="When something breaks, Nimbro tells its team what broke and where. Never your messages or anything personal."
      on={on}
      onChange={(next) => {
        // errorReportsOn is read for the first render only, so the choice is stored and then
        // mirrored into state; without the second call the row would still be given the old value.
        setErrorReportsOn(next);
        setOn(next);
      }}
    />
  );
}
