import { useEffect } from "react";
import { useLoaded } from "../../foundation/useLoaded";
import { useHere } from "../basics/here";
import { closeSettings, useOpenSettings } from "../basics/settings";
import { ShownOnce } from "../integrations/sheets/ShownOnce";

export const loadSettings = () => import("../administration/ConstellationSettings");

/** After those of the administration. */
export const INTEGRATION_PAGES = {
  integrations: async () => ({
    Page: (await import("../integrations/IntegrationsPage")).IntegrationsPage,
  }),
  discord: async () => ({
    Page: (await import("../integrations/discord/DiscordBridgePage")).DiscordBridgePage,
  }),
  liveAlerts: async () => ({
    Page: (await import("../integrations/alerts/LiveAlertsPage")).LiveAlertsPage,
  }),
};

/** The settings of the constellation that is open, once somebody has asked for them. They end with it. */
export function Settings() {
  const { constellationId } = useHere();
  const open = useOpenSettings((settings) => settings.open);
  const isWanted = open?.constellationId === constellationId;
  const { ConstellationSettings } = useLoaded(loadSettings, isWanted);
  useEffect(() => closeSettings, []);
  if (!isWanted || !ConstellationSettings) return null;
  return (
    <>
      <ConstellationSettings page={open.page} more={INTEGRATION_PAGES} onClose={closeSettings} />
      <ShownOnce />
    </>
  );
}
