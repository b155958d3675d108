import type {
  LiveAlert,
  LiveAlertsView,
} from "../../../../bridge/records/constellations/LiveAlerts";
import { alertSiteName, LOOK } from "../../../chat/basics/alertSites";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { LetterBadge } from "../../../foundation/rows/LetterBadge";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { showToast } from "../../../foundation/toast";
import { useHere } from "../../basics/here";
import { useSheets } from "../sheets/useSheets";
import { AlertSheet } from "./AlertSheet";
import styles from "./LiveAlertsPage.module.css";
import { changeAlerts, liveAlertsApi } from "./liveAlerts";
import { usePostWords } from "./usePostWords";
import { agoText } from "./words";

/** A channel that is followed. */
export function AlertItem({ alert, view }: { alert: LiveAlert; view: LiveAlertsView }) {
  const { constellationId } = useHere();
  const { id, site, channelName, lastAlertAt } = alert;
  const { where, pings } = usePostWords(alert);
  const ago = useMinuteClock(({ now }) => agoText(lastAlertAt, now));
  const { open, opener, during, close } = useSheets<"edit" | "remove">();
  const [busy, run] = useBusy();
  const { letters, color } = LOOK[site];
  const siteName = alertSiteName(site);

  const remove = () =>
    run(async () => {
      const call = liveAlertsApi.remove(constellationId, id);
      await during(changeAlerts(constellationId, call, showToast));
      close();
    });

  return (
    <Item
      badge={
        <LetterBadge color={color} ink="#ffffff">
          {letters}
        </LetterBadge>
      }
      name={<EmojiText text={`${channelName} on ${siteName}`} />}
      actions={
        <>
          <div className={styles.where}>
            <p>
              <EmojiText text={where} />
            </p>
            <p>
              <EmojiText text={pings} />
            </p>
          </div>
          <Button
            small
            look="quiet"
            aria-label={`Edit ${channelName} on ${siteName}`}
            {...opener("edit")}
          >
            Edit
          </Button>
          <Button
            small
            look="wary"
            aria-label={`Remove ${channelName} on ${siteName}`}
            {...opener("remove")}
          >
            Remove
          </Button>
        </>
      }
    >
      <p>
        {site === "youtube" ? "New videos and premieres" : "Goes live"} · {ago}
      </p>
      {open === "edit" && <AlertSheet view={view} alert={alert} during={during} onClose={close} />}
      {open === "remove" && (
        <ConfirmDialog
          danger
          title={`Stop following ${channelName}?`}
          message={`No more ${siteName} alerts for this channel. Alerts already posted stay.`}
          confirmLabel="Remove"
          busy={busy}
          onConfirm={remove}
          onCancel={close}
        />
      )}
    </Item>
  );
}
