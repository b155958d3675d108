/** What kind of window the page fills, as the class that `windowFrame.css` goes by. */
export function pageMark(fragment: string, bridge: { platform: string; overlay?: object }) {
  if (fragment === "#overlay" && bridge.overlay) return "overlay";
  if (bridge.platform === "win32") return "has-titlebar";
  if (bridge.platform === "darwin") return "mac-titlebar";
  return null;
}
