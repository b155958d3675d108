// For what no screen offers or shows: the page's own bridge.
import type { Page } from "playwright-core";
import type { Nimbro } from "../../../bridge/contract";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { AppSettingsChanges } from "../../../bridge/records/AppSettings";

declare const nimbro: Nimbro;

export const changeSettings = (page: Page, changes: AppSettingsChanges) =>
  page.evaluate((given) => nimbro.app.setSettings(given), changes);

/** Gives a way to read the events that reach the page from now on. */
export async function listenToEvents(page: Page): Promise<() => Promise<AppEvent[]>> {
  const events = await page.evaluateHandle(() => {
    const heard: AppEvent[] = [];
    nimbro.onEvent((event) => heard.push(event));
    return heard;
  });
  return () => events.jsonValue();
}
