/** The server no longer serves this version of the app. */
export interface UpdateRequiredInfo {
  message: string;
  minVersion: string | null;
  downloadUrl: string;
}

/** The server is paused for maintenance. */
export interface PauseInfo {
  message: string;
  since: string | null;
}
