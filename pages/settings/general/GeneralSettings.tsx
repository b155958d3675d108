/*
 * Puts the general settings page together and asks for fresh user settings and quiet hours
 * whenever it mounts. The first render holds only the appearance and notification sections;
 * useDeferredValue starts at false and turns true in a background render, which adds the rest.
 * Sections that change the account all get the same change function.
 */
import { useDeferredValue, useEffect } from "react";
import { isWeb } from "../../foundation/platform";
import { Sections } from "../../foundation/rows/Section";
import { refreshQuietHours } from "../../people/basics/account/quietHours";
import { refreshUserSettings } from "../../people/basics/account/userSettings";
import type { PageProps } from "../pageList";
import { AppearanceSection } from "./AppearanceSection";
import { AppSection } from "./AppSection";
import { ActivitySection } from "./activity/ActivitySection";
import { FriendsSection } from "./FriendsSection";
import styles from "./GeneralSettings.module.css";
import { LogOutCard } from "./LogOutCard";
import { NotificationsSection } from "./notifications/NotificationsSection";
import { PrivacySection } from "./PrivacySection";
import { SoundsSection } from "./sounds/SoundsSection";
import { type ChangeAccount, useAccountChange } from "./useAccountChange";

/** How the app looks and sounds, what it tells me, and what others see of me. */
export function GeneralSettings({ me }: PageProps) {
  // One problem serves all those sections, so a refusal from any of them shows in the single alert
  // above the page.
  const { problem, change } = useAccountChange();
  // What is in sight at first is painted first.
  const isWhole = useDeferredValue(true, false);
  // Neither promise is awaited: the sections read the stores themselves and render again when
  // something arrives.
  useEffect(() => {
    void refreshUserSettings();
    void refreshQuietHours();
  }, []);

  return (
    <>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
      <Sections>
        <AppearanceSection />
        <NotificationsSection change={change} />
        {isWhole && <Rest change={change} username={me.username} />}
      </Sections>
    </>
  );
}

/** Below the fold. */
const Rest = ({ change, username }: { change: ChangeAccount; username: string }) => (
  <>
    <SoundsSection />
    <PrivacySection change={change} />
    <FriendsSection change={change} />
    {!isWeb && <ActivitySection />}
    <AppSection />
    <LogOutCard username={username} />
  </>
);
