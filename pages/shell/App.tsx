import { useEffect, useMemo } from "react";
import { nimbro } from "../foundation/bridge";
import { startDeepLinks } from "../people/basics/deepLinkIntake";
import styles from "./App.module.css";
import { startGoodbye } from "./goodbye";
import { handleLogin, handleSignedIn, mainScreenHandlers, startRestore, useScreen } from "./screen";
import { LoginScreen } from "./signIn/LoginScreen";
import { PausedScreen } from "./status/PausedScreen";
import { UpdateRequiredScreen } from "./status/UpdateRequiredScreen";
import { useAppStatus } from "./status/useAppStatus";
import { FireflyTakeoff } from "./takeoff/FireflyTakeoff";
import { useFriendCode } from "./useFriendCode";
import { useMainScreen } from "./useMainScreen";

/** The root of the main window's page: chooses the screen that fills it. */
export function App() {
  const screen = useScreen();
  const { updateRequired, pause } = useAppStatus();
  const inApp = screen.name === "app";
  const takingOff = screen.name === "takeoff";
  const session = inApp || takingOff ? screen.session : 0;
  const MainScreen = useMainScreen(session > 0);
  const handlers = useMemo(() => mainScreenHandlers(session), [session]);

  useEffect(startDeepLinks, []);
  useEffect(startRestore, []);
  useEffect(startGoodbye, []);
  useFriendCode(screen.name, inApp && MainScreen !== undefined);

  useEffect(() => {
    nimbro.window.setTheme(inApp ? "app" : "login");
  }, [inApp]);

  if (updateRequired) return <UpdateRequiredScreen info={updateRequired} />;
  if (pause) return <PausedScreen info={pause} />;
  if (inApp && MainScreen) {
    return (
      <MainScreen key={session} user={screen.user} signingOut={screen.signingOut} {...handlers} />
    );
  }
  if (inApp || screen.name === "starting") return <div aria-busy className={styles.starting} />;

  return (
    <>
      <LoginScreen
        onLogin={handleLogin}
        onSignedIn={handleSignedIn}
        busy={takingOff}
        notice={takingOff ? undefined : screen.notice}
      />
      {takingOff && (
        <FireflyTakeoff key={session} title={`Welcome back, ${screen.user.displayName}`} />
      )}
    </>
  );
}
