import type { Theme } from "../../../../bridge/records/AppSettings";
import styles from "./ThemeDrawing.module.css";

const CHATS = [20, 40, 60, 80];

/** The app's window as that theme draws it. */
const Window = ({ theme }: { theme: "light" | "dark" }) => (
  <svg viewBox="0 0 160 100" aria-hidden="true" style={{ colorScheme: theme }}>
    <rect width="160" height="100" fill="var(--paper)" />
    <rect width="52" height="100" fill="var(--surface)" />
    <path d="M52 0v100" stroke="var(--line)" />
    {CHATS.map((y, index) => (
      <g key={y} fill={index === 0 ? "var(--glow)" : "var(--strong-line)"}>
        <circle cx="13" cy={y} r="5" />
        <rect x="23" y={y - 2} width={index % 2 ? 16 : 21} height="4" rx="2" />
      </g>
    ))}
    <rect x="62" y="26" width="54" height="18" rx="9" fill="var(--highlight)" />
    <rect x="90" y="56" width="60" height="18" rx="9" fill="var(--glow)" />
  </svg>
);

/** Following the system, it is half light and half dark. */
export const ThemeDrawing = ({ theme }: { theme: Theme }) => (
  <span className={styles.drawing}>
    <Window theme={theme === "dark" ? "dark" : "light"} />
    {theme === "system" && <Window theme="dark" />}
  </span>
);
