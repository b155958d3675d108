// My own broadcast: its beginning, and what can be done while it runs.
import { useLiveDialogs } from "../../calls/basics/liveDialogs";
import { showToast } from "../../foundation/toast";
import { useLoaded } from "../../foundation/useLoaded";

const loadGoLive = () => import("../../calls/live/GoLiveDialog");
const loadPanel = () => import("../../calls/live/LivePanel");

const close = () => useLiveDialogs.setState({ goingLive: false, managingLive: false });

export function GoLive() {
  const { goingLive } = useLiveDialogs();
  const { GoLiveDialog } = useLoaded(loadGoLive, goingLive);
  return goingLive && GoLiveDialog && <GoLiveDialog onClose={close} onProblem={showToast} />;
}

export function MyLivePanel() {
  const { managingLive } = useLiveDialogs();
  const { LivePanel } = useLoaded(loadPanel, managingLive);
  return managingLive && LivePanel && <LivePanel onClose={close} />;
}
