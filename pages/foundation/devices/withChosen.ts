import { readFailure } from "../../../bridge/records/ErrorReport";

export interface Exactly {
  deviceId: { exact: string };
}

/** Whether a capture has failed since the very device that it asks for is not plugged in. */
export const isUnplugged = (error: unknown) => readFailure(error).name === "OverconstrainedError";

/**
 * Captures with the chosen device, or with the system's own where that one is not plugged in. Chromium
 * passes over a device that is only wished for, so `capture` spreads `exactly` over its wishes.
 */
export async function withChosen<Captured>(
  id: string,
  capture: (exactly?: Exactly) => Promise<Captured>,
): Promise<Captured> {
  if (!id) return capture();
  try {
    return await capture({ deviceId: { exact: id } });
  } catch (error) {
    if (!isUnplugged(error)) throw error;
    return capture();
  }
}
