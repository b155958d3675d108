/*
 * Keeps a component up to date with the notification permission: it is read for the first render
 * and whenever the tab is hidden or shown, and taken from bridge events in between.
 */
import { useEffect, useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { web } from "../../foundation/platform";

/**
 * Without the web part of the bridge this gives "unsupported", never undefined.
 */
const permissionNow = () => web?.notifications?.permission() ?? "unsupported";

/** Whether the browser around the page shows notifications. Its own settings change that too. */
export function usePermission() {
  const [permission, setPermission] = useState(permissionNow);
  useEffect(() => {
    const read = () => setPermission(permissionNow());
    document.addEventListener("visibilitychange", read);
    const stopListening = nimbro.onEvent((event) => {
      if (event.type === "notifications:permission") setPermission(event.permission);
    });
    return () => {
      document.removeEventListener("visibilitychange", read);
      stopListening();
    };
  }, []);
  return permission;
}
