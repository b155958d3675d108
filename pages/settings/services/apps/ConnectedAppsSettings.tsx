/*
 * Lists the apps that were signed in to with this account and lets each be disconnected, by
 * handing a list and a way to draw one app to the shared access page.
 */
import { connectedApp } from "../../../../bridge/records/ConnectedApp";
import { AccessPage } from "../access/AccessPage";
import { accessList } from "../access/accessList";
import { AppItem } from "./AppItem";

/**
 * Made once as the module loads, so it outlives a single showing of the page. The last argument
 * gives the id that tells one app from another.
 */
const apps = accessList("/account/connected-apps", "apps", connectedApp, ({ appId }) => appId);

export const ConnectedAppsSettings = () => (
  <AccessPage
    title="Connected apps"
    about="Sites and apps you signed in to with Nimbro. They only get what you allowed, and never your messages, friends or password."
    list={apps}
    none="No apps yet. When a site offers “Sign in with Nimbro”, it shows up here."
    after="Disconnecting signs the app out of your Nimbro account straight away. Its own account on its site stays, so ask the site if you want that deleted too."
  >
    {(app, end) => <AppItem key={app.appId} app={app} onDisconnect={end} />}
  </AccessPage>
);
