import { useDetail } from "../../constellations/basics/details";
import { can } from "../../constellations/basics/rights";
import { useOpenSettings } from "../../constellations/basics/settings";
import { useConstellationsPhase } from "../../constellations/basics/ways/phase";
import { useLoaded } from "../../foundation/useLoaded";
import { usePlace } from "../state/place";

const loadCard = () => import("../../constellations/integrations/discord/NewChannels");

/** For whoever runs the constellation that is open, while its settings are closed. */
export function NewDiscordChannels() {
  const constellationId =
    useConstellationsPhase(({ phase, place }) => phase === "space" && place?.constellationId) || "";
  const isMine = useDetail(constellationId, (detail) => can(detail, "manageConstellation"));
  const isInSettings = useOpenSettings(({ open }) => open !== null);
  const atTable = usePlace((place) => place.atTable);
  const isWanted = isMine === true && !isInSettings && !atTable;
  const { NewChannels } = useLoaded(loadCard, isWanted);
  if (!isWanted || !NewChannels) return null;
  return <NewChannels key={constellationId} constellationId={constellationId} />;
}
