/*
 * Renders the Privacy card, whose switches go two ways. Most belong to the user settings and call
 * the page's change function with their key; the birthday switch belongs to the social state and
 * makes its own request.
 */
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { Card, Section } from "../../foundation/rows/Section";
import { SwitchRow } from "../../foundation/rows/SwitchRow";
import { useUserSettings } from "../../people/basics/account/userSettings";
import { changeSocial, refreshSocial, useSocial } from "../../people/basics/social";
import type { ChangeAccount } from "./useAccountChange";

/**
 * One switch for each entry, in this order. as const keeps the keys literal, so reading settings
 * by key and calling change with it are both type-checked.
 */
const PRIVACY = [
  {
    key: "readReceipts",
    label: "Read receipts",
    about:
      "Let people know when you've read their messages. If you turn this off, you won't see theirs either.",
  },
  {
    key: "showLastSeen",
    label: "Show when I was last online",
    about: "Friends see “Last seen 2 hours ago” when you’re offline.",
  },
  { key: "showTyping", label: "Show when I’m typing", about: undefined },
] as const;

export function PrivacySection({ change }: { change: ChangeAccount }) {
  // An undefined showGlows leaves its switch out altogether, while the listed rows stay and are
  // given undefined as their value.
  const settings = useUserSettings(({ data }) => data);
  return (
    <Section title="Privacy">
      <Card>
        {PRIVACY.map(({ key, ...row }) => (
          <SwitchRow key={key} {...row} on={settings?.[key]} onChange={(on) => change(key, on)} />
        ))}
        <BirthdayRow />
        {settings?.showGlows !== undefined && (
          <SwitchRow
            label="Show glows"
            about="A little firefly and a number by a friend's name: how many days you've both messaged each other. It gets brighter the more days in a row."
            on={settings.showGlows}
            onChange={(on) => change("showGlows", on)}
          />
        )}
      </Card>
    </Section>
  );
}

const BIRTHDAY =
  "On your birthday, friends see a 🎂 by your name and get a reminder. Only the day, never the year.";

function BirthdayRow() {
  const shared = useSocial(({ shareBirthday }) => shareBirthday);
  const [busy, run] = useBusy();

  async function share(shareBirthday: boolean): Promise<void> {
    // show lays the new value over the old state for display, and send makes the request itself.
    await changeSocial("birthday", {
      show: (old) => ({ ...old, shareBirthday }),
      send: () => nimbro.social.shareBirthday(shareBirthday),
    });
    // Runs only after the change has settled, so this reading can't overtake it and bring back the
    // old value. It isn't awaited, so the switch doesn't stay busy for it.
    refreshSocial();
  }

  return (
    <SwitchRow
      label="Share my birthday with friends"
      about={<EmojiText text={BIRTHDAY} />}
      on={shared}
      busy={busy}
      onChange={(on) => run(() => share(on))}
    />
  );
}
