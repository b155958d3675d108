// What somebody is told once, on the main screen's state.
import { GameNotice } from "../../desktop/bars/GameNotice";
import { useLoaded } from "../../foundation/useLoaded";
import { replyToNotice, seeNotice, useNotices } from "../state/notices";
import { openSettings } from "../state/settings";

const loadTeamNotice = () => import("../../desktop/bars/TeamNoticeDialog");

export const FirstGame = () => <GameNotice onSettings={openSettings} />;

/** One after the other. */
export function TeamNotices() {
  const notice = useNotices(({ teamNotices }) => teamNotices[0]);
  const { TeamNoticeDialog } = useLoaded(loadTeamNotice, notice !== undefined);
  if (!notice || !TeamNoticeDialog) return null;
  const { id } = notice;
  return (
    <TeamNoticeDialog
      key={id}
      notice={notice}
      onSeen={() => seeNotice(id)}
      onReply={(text) => replyToNotice(id, text)}
    />
  );
}
