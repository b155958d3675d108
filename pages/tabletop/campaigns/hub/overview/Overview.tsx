import type { HubTab } from "../tabs";

/** Everything at once. Its links lead to the other tabs. */
export const Overview = ({ onOpen }: { onOpen: (tab: HubTab) => void }) => (
  <button type="button" onClick={() => onOpen("sessions")}>
    All sessions
  </button>
);
