import { readFailure } from "../../../bridge/records/ErrorReport";

/**
 * Captures with the chosen device, or with the system's own where that one is not plugged in. Chromium
 * passes over a device that is only wished for, so `capture` spreads `exactly` over its wishes.
 */
export async function withChosen<Captured>(
  id: string,
  capture: (exactly?: { deviceId: { exact: string } }) => Promise<Captured>,
): Promise<Captured> {
  if (!id) return capture();
  try {
    return await capture({ deviceId: { exact: id } });
  } catch (error) {
    if (readFailure(error).name !== "OverconstrainedError") throw error;
    return capture();
  }
}
