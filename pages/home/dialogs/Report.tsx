import { useLoaded } from "../../foundation/useLoaded";
import { useFriends } from "../../people/basics/friends";
import { refresh } from "../state/friends/refresh";
import { closeReport, useReports } from "../state/reports";

const loadDialog = () => import("../../chat/report/ReportDialog");

export function Report() {
  const { reporting } = useReports();
  const personId = reporting?.person.id;
  const isBlocked = useFriends(({ lists }) => lists?.blocked.some(({ id }) => id === personId));
  const { ReportDialog } = useLoaded(loadDialog, reporting !== null);
  if (!reporting || !ReportDialog) return null;
  return (
    <ReportDialog
      key={reporting.message?.id ?? personId}
      person={reporting.person}
      message={reporting.message}
      canBlock={!isBlocked}
      toModerators={reporting.nebula}
      onClose={closeReport}
      onDone={(blocked) => blocked && void refresh()}
    />
  );
}
