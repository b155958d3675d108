import { addPeople, shareScreen } from "../basics/actions";
import { useCalls } from "../basics/store";
import { AddToCall } from "../people/AddToCall";
import { ScreenPicker } from "../sharing/ScreenPicker";
import { StartWatchDialog } from "../watch/stage/StartWatchDialog";

/** "video" asks for the first one, "next video" for another in its place. */
export type CallDialog = "people" | "screen" | "video" | "next video";

function AddPeople({ onClose }: { onClose: () => void }) {
  const call = useCalls(({ current }) => current?.call);
  const chat = useCalls(({ current }) => current?.chat);
  return call && chat ? (
    <AddToCall call={call} chat={chat} onAdd={addPeople} onClose={onClose} />
  ) : null;
}

interface Props {
  open: CallDialog;
  /** None where no screen can be shared. */
  onShareScreen?: () => void;
  onClose: () => void;
}

/** What the controls of a call open over the page. */
export function CallDialogs({ open, onShareScreen, onClose }: Props) {
  switch (open) {
    case "people":
      return <AddPeople onClose={onClose} />;
    case "screen":
      return (
        <ScreenPicker
          onPick={(sourceId, withSound) => {
            onClose();
            shareScreen({ sourceId, withSound });
          }}
          onClose={onClose}
        />
      );
    default:
      return (
        <StartWatchDialog
          changing={open === "next video"}
          onShareScreen={
            onShareScreen &&
            (() => {
              onClose();
              onShareScreen();
            })
          }
          onClose={onClose}
        />
      );
  }
}
