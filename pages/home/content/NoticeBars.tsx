import { AnnouncementBar } from "../../desktop/bars/AnnouncementBar";
import { ConfirmEmailBar } from "../../desktop/bars/ConfirmEmailBar";
import { UpdateBar } from "../../desktop/bars/UpdateBar";
import { WebNotifyBar } from "../../desktop/bars/WebNotifyBar";
import { isWeb } from "../../foundation/platform";
import type { PieceProps } from "../features/feature";
import { useNotices } from "../state/notices";
import { openSettings } from "../state/settings";

/** The first that has something to say shows. */
export function NoticeBars({ me }: PieceProps) {
  const announcement = useNotices((notices) => notices.announcement);
  return (
    <>
      <AnnouncementBar announcement={announcement} />
      <UpdateBar />
      <ConfirmEmailBar userId={me.id} onChangeEmail={() => openSettings("account")} />
      {isWeb && <WebNotifyBar />}
    </>
  );
}
