import type { LiveCard } from "../../../bridge/records/MessageCards";
import { useLoaded } from "../../foundation/useLoaded";
import { enterPlace } from "../state/constellations";

const loadButton = () => import("../../constellations/view/voice/WatchTogetherButton");

interface Props {
  card: LiveCard;
  conversationId: string;
}

/** In a live alert, which only nebulas have. */
export function WatchTogether(props: Props) {
  const { WatchTogetherButton } = useLoaded(loadButton, true);
  return WatchTogetherButton && <WatchTogetherButton {...props} onEnter={enterPlace} />;
}
