// The settings, on the main screen's state.
import { useLoaded } from "../../foundation/useLoaded";
import { useNewBackupCodes } from "../../settings/basics/newBackupCodes";
import type { PieceProps } from "../features/feature";
import { closeSettings, useSettings } from "../state/settings";

const loadSettings = () => import("../../settings/SettingsDialog");
const loadCodes = () => import("../../settings/account/twoStep/BackupCodesDialog");

export function Settings({ me }: PieceProps) {
  const request = useSettings((settings) => settings.request);
  const { SettingsDialog } = useLoaded(loadSettings, request !== null);
  return (
    <>
      {request && SettingsDialog && (
        <SettingsDialog me={me} request={request} onClose={closeSettings} />
      )}
      <NewBackupCodes />
    </>
  );
}

/** Also when the settings were closed before the codes came. */
function NewBackupCodes() {
  const codes = useNewBackupCodes((news) => news.codes);
  const { BackupCodesDialog } = useLoaded(loadCodes, codes !== null);
  if (!codes || !BackupCodesDialog) return null;
  return (
    <BackupCodesDialog codes={codes} onClose={() => useNewBackupCodes.setState({ codes: null })} />
  );
}
