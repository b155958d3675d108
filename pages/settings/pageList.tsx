import type { ComponentType } from "react";
import type { User } from "../../bridge/records/User";
import { nimbro } from "../foundation/bridge";
import { GamepadIcon, MicIcon } from "../foundation/icons/calls";
import { LinkIcon } from "../foundation/icons/editing";
import type { IconProps } from "../foundation/icons/IconFrame";
import { ProfileIcon } from "../foundation/icons/people";
import { SETTINGS_PAGES, type SettingsPage } from "./basics/pages";
import { AboutIcon, AppsIcon, GeneralIcon, OverlayIcon, ProfileNavIcon } from "./icons";

export interface PageProps {
  me: User;
  /** Hears whether there is something on the page that leaving it would lose. */
  onDirtyChange: (dirty: boolean) => void;
}

interface PageEntry {
  label: string;
  Icon: ComponentType<IconProps>;
  /** Each page is loaded when it is first opened. */
  load: () => Promise<{ Page: ComponentType<PageProps> }>;
}

export const PAGES: Record<SettingsPage, PageEntry> = {
  profile: {
    label: "Profile",
    Icon: ProfileNavIcon,
    load: async () => ({ Page: (await import("./profile/ProfileSettings")).ProfileSettings }),
  },
  general: {
    label: "General",
    Icon: GeneralIcon,
    load: async () => ({ Page: (await import("./general/GeneralSettings")).GeneralSettings }),
  },
  voice: {
    label: "Voice & video",
    Icon: MicIcon,
    load: async () => ({ Page: (await import("./voice/VoiceVideoSettings")).VoiceVideoSettings }),
  },
  overlay: {
    label: "Game overlay",
    Icon: OverlayIcon,
    load: async () => ({ Page: (await import("./overlay/OverlaySettings")).OverlaySettings }),
  },
  account: {
    label: "Account",
    Icon: ProfileIcon,
    load: async () => ({ Page: (await import("./account/AccountSettings")).AccountSettings }),
  },
  connections: {
    label: "Connections",
    Icon: LinkIcon,
    load: async () => ({
      Page: (await import("./services/connections/ConnectionsSettings")).ConnectionsSettings,
    }),
  },
  apps: {
    label: "Connected apps",
    Icon: AppsIcon,
    load: async () => ({
      Page: (await import("./services/apps/ConnectedAppsSettings")).ConnectedAppsSettings,
    }),
  },
  games: {
    label: "Linked game servers",
    Icon: GamepadIcon,
    load: async () => ({
      Page: (await import("./services/gameServers/GameServersSettings")).GameServersSettings,
    }),
  },
  about: {
    label: "About",
    Icon: AboutIcon,
    load: async () => ({ Page: (await import("./about/AboutSettings")).AboutSettings }),
  },
};

/** The overlay lies over games on Windows alone. */
export const OFFERED_PAGES = SETTINGS_PAGES.filter(
  (page) => page !== "overlay" || nimbro.platform === "win32",
);
