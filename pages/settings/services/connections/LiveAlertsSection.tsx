/*
 * Holds the settings for what happens when one goes live: who is told and where it shows. Each
 * control sends just the setting it changes through changeLiveAlerts, and the new value comes back
 * in as settings, so nothing is kept here. The list of friends appears only while the audience is
 * "chosen".
 */
import { useCallback } from "react";
import type { LiveAlertSettings } from "../../../../bridge/records/LinkedAccount";
import type { Tell } from "../../../foundation/answers/session";
import { Segmented } from "../../../foundation/controls/Segmented";
import { Card, Section } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { changeLiveAlerts } from "./accounts";
import { ChooseFriends } from "./ChooseFriends";
import styles from "./connections.module.css";

const AUDIENCES = [
  { value: "all", label: "All friends" },
  { value: "chosen", label: "Only friends I choose" },
] as const;

interface Props {
  settings: LiveAlertSettings;
  tell: Tell;
}

/** Who hears of my streams, and where they show. */
export function LiveAlertsSection({ settings, tell }: Props) {
  const { tellFriends, chosen, showLive, postInConstellations } = settings;
  // For changes that don't depend on the present value. Picking friends does, and so goes its own
  // way below.
  const set = (changes: Partial<LiveAlertSettings>) => void changeLiveAlerts(() => changes, tell);

  // Kept the same between renders for the memoized rows in ChooseFriends. It can be, since it
  // reads the picks from what it is given and not from the props.
  const pick = useCallback(
    (id: string, isPicked: boolean) => {
      // Taking the id out first makes a second run harmless: picking B on [A, B] gives [A, B]
      // again, never B twice. Unpicking B gives [A] however often it runs.
      const withPick = (ids: string[]) => [
        ...ids.filter((other) => other !== id),
        ...(isPicked ? [id] : []),
      ];
      // Built on the newest picks and not on the drawn ones, so a quick second tick doesn't drop
      // the first.
      void changeLiveAlerts((now) => ({ chosen: withPick(now.chosen) }), tell);
    },
    [tell],
  );

  return (
    <Section title="When I go live on Twitch or Kick">
      <Card>
        <div className={styles.friends}>
          <SwitchRow
            label="Tell my friends"
            about="A notification with Watch together and Open on Twitch or Kick"
            on={tellFriends !== "off"}
            onChange={(on) => set({ tellFriends: on ? "all" : "off" })}
          />
          {tellFriends !== "off" && (
            <div className={styles.audience}>
              <Segmented
                label="Which friends"
                options={AUDIENCES}
                value={tellFriends}
                onChange={(audience) => set({ tellFriends: audience })}
              />
              {tellFriends === "chosen" && <ChooseFriends chosen={chosen} onPick={pick} />}
            </div>
          )}
        </div>
        <SwitchRow
          label="Show LIVE on my profile and in friends lists"
          about="With the stream title and game, like Go live in Nimbro"
          on={showLive}
          onChange={(on) => set({ showLive: on })}
        />
        <SwitchRow
          label="Also post in my constellations"
          about="Only in constellations whose owner allows members' streams (Settings → Live alerts)"
          on={postInConstellations}
          onChange={(on) => set({ postInConstellations: on })}
        />
      </Card>
    </Section>
  );
}
