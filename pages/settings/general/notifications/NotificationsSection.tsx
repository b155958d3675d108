/*
 * Puts together the card of notification settings. Most of its rows read the app's settings and
 * write back just the key they change; friends coming online goes through the account's `change`,
 * and quiet hours keep their own store. The platform decides which rows there are: a browser gets
 * its own switch and neither the test row nor the Nimbro-style one, which a Mac doesn't get
 * either.
 */
import { changeAppSettings, useAppSettings } from "../../../foundation/appSettings";
import { isMac, isWeb } from "../../../foundation/platform";
import { Card, Section } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import type { ChangeAccount } from "../useAccountChange";
import { BrowserNotificationsRow } from "./BrowserNotificationsRow";
import { FriendsOnlineRow } from "./FriendsOnlineRow";
import { NotificationCheckRow } from "./NotificationCheckRow";
import { QuietHoursRows } from "./QuietHoursRows";

const PLACE = isMac ? "on your Mac" : "in Windows";

export function NotificationsSection({ change }: { change: ChangeAccount }) {
  // Undefined until the settings are loaded, and the rows are built to bear that.
  const notifications = useAppSettings((settings) => settings?.notifications);
  const dndSilence = useAppSettings((settings) => settings?.sounds.dndSilence);
  // Before loading, `enabled` is undefined, which disables the rows that depend on it. `rich`
  // counts as true where the settings lack it, so its row checks `notifications` first: otherwise
  // it would show as on before anything is known.
  const { enabled, preview, rich = true } = notifications ?? {};
  // Shared by the browser's switch and the desktop one, of which only one is ever drawn.
  const setEnabled = (enabled: boolean) => changeAppSettings({ notifications: { enabled } });

  return (
    <Section title="Notifications">
      <Card>
        {isWeb ? (
          <BrowserNotificationsRow enabled={enabled} onChange={setEnabled} />
        ) : (
          <SwitchRow
            label="Desktop notifications"
            about={`Show new messages and calls ${PLACE} when Nimbro isn't in front.`}
            on={enabled}
            onChange={setEnabled}
          />
        )}
        {!isWeb && <NotificationCheckRow />}
        <SwitchRow
          label="Show message preview"
          about="Off shows “New message” instead of what it says, handy when sharing your screen."
          on={preview}
          disabled={!enabled}
          onChange={(preview) => changeAppSettings({ notifications: { preview } })}
        />
        {!isWeb && !isMac && (
          <SwitchRow
            label="Nimbro-style notifications"
            about="Round photos, Reply and Mark as read, pictures, and calls that stay up with Answer and Decline. Off uses Windows' plain notifications."
            on={notifications && rich}
            disabled={!enabled}
            onChange={(rich) => changeAppSettings({ notifications: { rich } })}
          />
        )}
        <FriendsOnlineRow change={change} />
        <SwitchRow
          label="Silence everything in Do Not Disturb"
          about="No sounds while your status is Do Not Disturb."
          on={dndSilence}
          onChange={(dndSilence) => changeAppSettings({ sounds: { dndSilence } })}
        />
        <QuietHoursRows />
      </Card>
    </Section>
  );
}
