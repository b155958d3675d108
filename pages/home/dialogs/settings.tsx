// The settings, on the main screen's state.
import { loadAhead, useLoaded } from "../../foundation/useLoaded";
import { useTwoStepFlow } from "../../settings/basics/twoStepFlow";
import type { PieceProps } from "../features/feature";
import { closeSettings, useSettings } from "../state/settings";

async function loadSettings() {
  const dialog = await import("../../settings/SettingsDialog");
  await dialog.prepareGeneral();
  return dialog;
}
const loadTwoStep = () => import("../../settings/account/twoStep/TwoStepDialog");

export const prepareSettings = () => void loadAhead(loadSettings);

export function Settings({ me }: PieceProps) {
  const request = useSettings((settings) => settings.request);
  const { SettingsDialog } = useLoaded(loadSettings, request !== null);
  return (
    <>
      {request && SettingsDialog && (
        <SettingsDialog me={me} request={request} onClose={closeSettings} />
      )}
      <TwoStep />
    </>
  );
}

/** Beside the settings, which may have closed before new backup codes come. */
function TwoStep() {
  const isOpen = useTwoStepFlow(({ flow, codes }) => flow !== null || codes !== null);
  const { TwoStepDialog } = useLoaded(loadTwoStep, isOpen);
  return TwoStepDialog && <TwoStepDialog />;
}
