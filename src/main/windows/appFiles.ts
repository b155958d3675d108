import { join, sep } from "node:path";
import { app } from "electron";

const shipped = (...path: string[]) => join(app.getAppPath(), ...path);

/** With all that the pages load, and a separator at its end. */
export const PAGES_FOLDER = shipped("out", "pages", sep);
export const APP_PAGE = shipped("out", "pages", "index.html");
export const CARD_PAGE = shipped("out", "pages", "update-card.html");
export const BRIDGE_SCRIPT = shipped("out", "bridge", "script.cjs");
export const WATCH_HOST_SCRIPT = shipped("out", "bridge", "watchHost.cjs");
export const SCREEN_SOUND_SCRIPT = shipped("out", "main", "screenSound.js");
export const APP_ICON = shipped("resources", "icon.png");
export const TRAY_TEMPLATE = shipped("resources", "trayTemplate.png");
