import { isBoolean, isOneOf, isRecord } from "../../../bridge/checks";
import {
  ACCENTS,
  type AppSettingsChanges,
  type NotificationSettings,
  TEXT_SIZES,
  THEMES,
} from "../../../bridge/records/AppSettings";
import { soundSettingOk } from "../../../bridge/sounds";

const isRecordOf = (value: unknown, entryOk: (key: string, value: unknown) => boolean) =>
  isRecord(value) && Object.entries(value).every(([key, entry]) => entryOk(key, entry));

export const isNotificationChanges = (value: unknown): value is Partial<NotificationSettings> =>
  isRecordOf(value, (key, on) => isOneOf(key, ["enabled", "preview", "rich"]) && isBoolean(on));

const RULES = new Map<string, (value: unknown) => boolean>([
  ["closeToTray", isBoolean],
  ["openAtLogin", isBoolean],
  ["theme", (value) => isOneOf(value, THEMES)],
  ["accent", (value) => isOneOf(value, ACCENTS)],
  ["textSize", (value) => isOneOf(value, TEXT_SIZES)],
  ["sounds", (value) => isRecordOf(value, soundSettingOk)],
  ["notifications", isNotificationChanges],
]);

/** One unknown key or bad value refuses the whole set. */
export const isAppSettingsChanges = (value: unknown): value is AppSettingsChanges =>
  isRecordOf(value, (key, entry) => RULES.get(key)?.(entry) ?? false);
