import { askFor, hear, tell } from "../operation";
import type {
  OverlayChanges,
  OverlayCommand,
  OverlayInfo,
  OverlayState,
  OverlayToast,
  OverlayVoice,
  RelayedCommand,
} from "../records/Overlay";

/** The window that lies over a game. */
export const overlay = {
  info: askFor<[], OverlayInfo | null>(null),
  /** One bad key or value refuses all the changes. */
  set: askFor<[changes: OverlayChanges], OverlayInfo | null>(null),
  /** Starts or ends a trial over the app itself. */
  preview: tell<[on: boolean]>(),
  onSettings: hear<OverlayInfo>(),

  // The main window's side.
  sendVoice: tell<[voice: OverlayVoice | null]>(),
  onCommand: hear<RelayedCommand>(),

  // The overlay page's side.
  close: tell<[]>(),
  command: tell<[command: OverlayCommand]>(),
  onState: hear<OverlayState>(),
  onVoice: hear<OverlayVoice | null>(),
  onToast: hear<OverlayToast>(),
  onClearToast: hear<string>(),
  onProblem: hear<string>(),
};
