import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { enterPlace } from "../state/constellations";
import { leaveNebula } from "../state/nebulas";
import { closeNebula, type OpenNebula, usePlace } from "../state/place";
import { viewPerson } from "../state/profiles";
import { reportMessage } from "../state/reports";

const loadView = () => import("../../constellations/home/mainNebula/MainNebulaView");

/** The nebula that is open here, on the main screen's state. */
export function Nebula({ me, nebula }: PieceProps & { nebula: OpenNebula }) {
  const { MainNebulaView } = useLoaded(loadView, true);
  const arrival = usePlace((place) => place.arrival);
  if (!MainNebulaView) return <div aria-busy />;
  const { constellationId, nebulaId } = nebula;
  return (
    <MainNebulaView
      me={me}
      constellationId={constellationId}
      nebulaId={nebulaId}
      arrival={arrival}
      onGone={closeNebula}
      onLeave={leaveNebula}
      onOpenInConstellations={(message) => enterPlace({ constellationId, nebulaId, message })}
      onViewProfile={viewPerson}
      onReport={reportMessage}
    />
  );
}
