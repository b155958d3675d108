/*
 * Holds the table of settings pages, in the order in which they are listed: what each is called,
 * who sees it, how much waits there and how its code is fetched. The predicates take the
 * constellation's detail, so the same table serves an owner and an ordinary member. Entries with a
 * `load` import their module only when that function is called, and rename its component to `Page`
 * so that callers can treat all of them alike. Entries without one depend on a `MorePages` record,
 * which is keyed by the same ids.
 */
import type { ComponentType } from "react";
import type { Detail } from "../basics/details";
import { can, canKeepOrder } from "../basics/rights";
import type { SettingsPage } from "../basics/settings";

/** Each page is loaded when it is first opened. */
type Load = () => Promise<{ Page: ComponentType<object> }>;

interface PageEntry {
  /**
   * Also the key under which `MorePages` supplies a loader, so both must use the same
   * `SettingsPage` value.
   */
  id: SettingsPage;
  label: string;
  /** Over the page, where its name in the list says too little. */
  title?: string;
  /** Over its name in the list. */
  heading?: string;
  isNew?: boolean;
  /** How much waits there. */
  countOf?: (detail: Detail) => number;
  /** Everybody sees one without it. */
  isFor?: (detail: Detail) => boolean;
  /** One without it belongs to a later folder, which hands it in. */
  load?: Load;
}

/** Pages by other folders. */
export type MorePages = Partial<Record<SettingsPage, Load>>;

/** In their order. */
export const PAGES: readonly PageEntry[] = [
  {
    id: "overview",
    label: "Overview",
    // The import stands inside the function with a literal path, which lets a bundler split the
    // page off. Moved to the top of the file, it would load along with the list.
    load: async () => ({ Page: (await import("./overview/OverviewPage")).OverviewPage }),
  },
  {
    id: "nebulas",
    label: "Nebulas & categories",
    load: async () => ({ Page: (await import("./nebulas/NebulasPage")).NebulasPage }),
  },
  {
    id: "roles",
    label: "Roles",
    load: async () => ({ Page: (await import("./roles/RolesPage")).RolesPage }),
  },
  {
    id: "members",
    label: "Members",
    // Requests to join that haven't been answered are counted beside the name.
    countOf: ({ pendingRequests }) => pendingRequests,
    load: async () => ({ Page: (await import("./members/MembersPage")).MembersPage }),
  },
  {
    id: "invites",
    label: "Invites",
    load: async () => ({ Page: (await import("./invites/InvitesPage")).InvitesPage }),
  },
  {
    id: "onboarding",
    label: "Onboarding",
    // Both rights are needed here; having one of them hides the page.
    isFor: (detail) => can(detail, "manageConstellation") && can(detail, "manageNebulas"),
    load: async () => ({
      Page: (await import("./onboarding/setup/OnboardingSetup")).OnboardingSetup,
    }),
  },
  {
    id: "watch",
    label: "Dashboard",
    title: "Night watch",
    heading: "Night watch",
    isNew: true,
    // The detail may come without `watch`, which counts as nothing open.
    countOf: ({ watch }) => watch?.open ?? 0,
    isFor: canKeepOrder,
    load: async () => ({
      Page: (await import("./moderation/dashboard/NightWatchPage")).NightWatchPage,
    }),
  },
  {
    id: "modlog",
    label: "Mod log",
    isNew: true,
    isFor: canKeepOrder,
    load: async () => ({ Page: (await import("./moderation/log/ModLogPage")).ModLogPage }),
  },
  {
    id: "appeals",
    label: "Appeals",
    isNew: true,
    // Narrower than its neighbours: it asks for the right to ban itself, not for `canKeepOrder`.
    isFor: (detail) => can(detail, "ban"),
    load: async () => ({ Page: (await import("./moderation/bans/AppealsPage")).AppealsPage }),
  },
  {
    id: "safety",
    label: "Safety",
    isNew: true,
    isFor: canKeepOrder,
    load: async () => ({ Page: (await import("./moderation/safety/SafetyPage")).SafetyPage }),
  },
  {
    id: "automod",
    label: "AutoMod",
    // Either right is enough, unlike for onboarding. Somebody who may delete messages but not
    // manage the constellation still sees this page.
    isFor: (detail) => can(detail, "manageConstellation") || can(detail, "deleteMessages"),
    load: async () => ({ Page: (await import("./automod/AutoModPage")).AutoModPage }),
  },
  {
    id: "emoji",
    label: "Emoji & stickers",
    heading: "Extras",
    isNew: true,
    load: async () => ({ Page: (await import("./emoji/EmojiPage")).EmojiPage }),
  },
  {
    id: "integrations",
    label: "Integrations",
    // There is no `load` here or in the next two entries, so their pages have to come in through
    // `MorePages`. The right is still checked from this table.
    isFor: (detail) => can(detail, "manageConstellation"),
  },
  {
    id: "discord",
    label: "Discord bridge",
    heading: "Extras",
    isNew: true,
    isFor: (detail) => can(detail, "manageConstellation"),
  },
  {
    id: "liveAlerts",
    label: "Live alerts",
    isFor: (detail) => can(detail, "manageConstellation"),
  },
  {
    id: "delete",
    label: "Delete constellation",
    // Asks for ownership instead of a right, so a member who holds "manageConstellation" without
    // being the owner doesn't see it.
    isFor: ({ me }) => me.owner,
    load: async () => ({ Page: (await import("./DeletePage")).DeletePage }),
  },
];
