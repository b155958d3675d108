import { app, Menu, type MenuItemConstructorOptions } from "electron";
import { build } from "../../../bridge/build";
import { isMac } from "../basics/platform";
import { isDevelopmentRun } from "./developmentRun";
import { openOutside, SUPPORT_MAIL } from "./outsideLinks";

const SEPARATOR = { type: "separator" } as const;

const DEVELOPER_ITEMS: MenuItemConstructorOptions[] = [
  { role: "reload" },
  { role: "toggleDevTools" },
  SEPARATOR,
];

const MENUS: MenuItemConstructorOptions[] = [
  {
    label: "Nimbro",
    submenu: [
      { role: "about", label: "About Nimbro" },
      SEPARATOR,
      { role: "services" },
      SEPARATOR,
      { role: "hide", label: "Hide Nimbro" },
      { role: "hideOthers" },
      { role: "unhide" },
      SEPARATOR,
      { role: "quit", label: "Quit Nimbro" },
    ],
  },
  { role: "editMenu" },
  {
    label: "View",
    // No zoom: the size of the text is a setting.
    submenu: [...(isDevelopmentRun ? DEVELOPER_ITEMS : []), { role: "togglefullscreen" }],
  },
  {
    role: "windowMenu",
    // The ready-made one leaves "Close" to a file menu, which this app does not have.
    submenu: [{ role: "minimize" }, { role: "zoom" }, { role: "close" }, { role: "front" }],
  },
  {
    role: "help",
    submenu: [
      { label: "Nimbro website", click: () => openOutside(build.siteUrl) },
      { label: "Contact support", click: () => openOutside(SUPPORT_MAIL) },
    ],
  },
];

export function setUpMacMenu(): void {
  if (!isMac) return;
  app.setAboutPanelOptions({
    applicationName: "Nimbro",
    applicationVersion: app.getVersion(),
    copyright: build.legalNotice,
    credits: "Twemoji © Twitter (CC-BY 4.0) · Outfit and DM Sans (SIL OFL)",
  });
  Menu.setApplicationMenu(Menu.buildFromTemplate(MENUS));
}
