// The order in which the host starts, and the few ties between folders that don't know each other.
import { app, type BrowserWindow, protocol } from "electron";
import { build } from "../../bridge/build";
import { MEDIA_SCHEME } from "../../bridge/media";
import { isWindows } from "./basics/platform";
import { setupDeepLinks } from "./desktop/deepLinks";
import { applyRemoteActivity } from "./desktop/games/changes";
import { startGameWatch } from "./desktop/games/watch";
import { goodbyeFirst } from "./desktop/goodbye";
import { listenToNotificationPresses } from "./desktop/notifications/presses";
import { endNotificationsInTime } from "./desktop/notifications/shown";
import { startOverlay } from "./desktop/overlay/overlay";
import {
  installQuitRules,
  markQuitting,
  shouldHideOnClose,
  unmarkQuitting,
  watchShutdown,
} from "./desktop/quitting";
import { pickedScreen } from "./desktop/screenSources";
import { setupShortcuts } from "./desktop/shortcuts";
import { claimDataFolder } from "./desktop/singleInstance";
import { updateTray } from "./desktop/tray";
import { registerIpcHandlers } from "./handlers/register";
import { handleMediaRequest } from "./media/handleMediaRequest";
import { privilegedMediaScheme } from "./media/scheme";
import { thenGoLive } from "./realtime/goLive";
import { startIdleWatch } from "./realtime/idleWatch";
import { disconnectRealtime, onRemoteActivity, shareActivity } from "./realtime/socket";
import { watchMainErrors, watchProcessCrashes } from "./reports/watches";
import { API_URL } from "./server/address";
import { warmUpFetch } from "./server/http";
import { configurePauseChecks } from "./server/pause";
import { onServiceLost } from "./server/request";
import { loadAppSettings } from "./settings/appSettings";
import { startHidden } from "./settings/startAtLogin";
import { setUpUpdates, startAutoUpdates } from "./updates/autoUpdates";
import { updateOnLaunch } from "./updates/launchUpdate";
import { createWindow } from "./windows/createWindow";
import { guardFiles } from "./windows/fileGuard";
import { setUpMacMenu } from "./windows/macMenu";
import { mainWindow, showWindow, zoomMainWindow } from "./windows/mainWindow";
import { setUpPermissions } from "./windows/permissions";
import { followSystemTheme } from "./windows/systemTheme";
import { watchWindowShortcuts } from "./windows/windowShortcuts";

let opened = false;

function load(): void {
  setupDeepLinks();
  // Allowed once, before the app is ready: every privileged scheme belongs in this list.
  protocol.registerSchemesAsPrivileged([privilegedMediaScheme]);
  watchMainErrors();
  watchProcessCrashes();
  installQuitRules({ isOpen: () => opened });
  if (isWindows) onRemoteActivity(applyRemoteActivity);
  // Not awaited: Electron becomes ready only after this module has run to its end.
  app.whenReady().then(ready);
}

function ready(): void {
  // First, since it tells a new install by a data folder in which no browsing session has been.
  loadAppSettings({ updateTray, zoomMainWindow });
  if (isWindows) app.setAppUserModelId(build.appId);
  protocol.handle(MEDIA_SCHEME, handleMediaRequest);
  watchWindowShortcuts();
  setUpMacMenu();
  guardFiles();
  setUpPermissions(pickedScreen);
  configurePauseChecks(API_URL);
  onServiceLost(disconnectRealtime);
  registerIpcHandlers({ thenGoLive });
  endNotificationsInTime();
  listenToNotificationPresses();
  startIdleWatch();
  setUpUpdates({ markQuitting, unmarkQuitting });
  updateOnLaunch(openNimbro);
}

/** Opens the app once, however often it is asked to. */
function openNimbro(): BrowserWindow | null {
  if (opened) return mainWindow();
  opened = true;

  const needs = { shouldHideOnClose, goodbyeFirst, watchShutdown };
  createWindow(needs, { hidden: startHidden() });
  warmUpFetch();
  updateTray();
  setupShortcuts();
  startAutoUpdates();
  startGameWatch(shareActivity);
  startOverlay();
  followSystemTheme();
  app.on("activate", () => (mainWindow() ? showWindow() : createWindow(needs)));
  return mainWindow();
}

if (claimDataFolder()) load();
else app.quit();
