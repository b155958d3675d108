// Stands in for the pages of other sites to which the app leads, such as those for linking an account there.
import type { LinkedSite } from "../../bridge/records/LinkedAccount";
import { file, type Reply } from "./http/reply";

const STYLE = `
  :root { color-scheme: light dark }
  body {
    display: grid; place-items: center; min-height: 100vh; margin: 0;
    background: light-dark(#fffbf7, #1e1916); color: light-dark(#24170f, #f8eee6);
    font: 16px/24px "Avenir Next", "Segoe UI", system-ui, sans-serif; text-align: center;
  }
  main { max-width: 360px; padding: 40px }
  h1 { margin: 0 0 8px; font-size: 28px; line-height: 36px }
  p { margin: 0 0 24px; opacity: .8 }
  button {
    height: 48px; padding: 0 24px; border: 0; border-radius: 12px;
    background: #f47a1f; color: #2a1406; font: inherit; font-weight: 600; cursor: pointer;
  }
`;

const page = (title: string, rest: string) =>
  Buffer.from(`<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <link rel="icon" href="data:,">
  <title>${title}</title>
  <style>${STYLE}</style>
  <main><h1>${title}</h1>${rest}</main>
</html>`);

export const html = (page: Buffer): Reply => file(page, "text/html; charset=utf-8");

const TOO_LATE = page("That was too late", "<p>Start again in Nimbro.</p>");

const nameOf = (site: LinkedSite) => site.charAt(0).toUpperCase() + site.slice(1);

export const signInPage = (site: LinkedSite) =>
  page(
    `Sign in to ${nameOf(site)}`,
    `<p>Not the real ${nameOf(site)}: this one lets everybody in.</p>
    <form method="post"><button>Sign in</button></form>`,
  );

export const signedInPage = (site: LinkedSite, isLinked: boolean) =>
  isLinked ? page(`${nameOf(site)} is linked`, "<p>You can go back to Nimbro.</p>") : TOO_LATE;

export const botPage = () =>
  page(
    "Add Nimbro Bridge",
    `<p>Not the real Discord: this one has a server for everybody.</p>
    <form method="post"><button>Add the bot to it</button></form>`,
  );

export const botAddedPage = (isAdded: boolean) =>
  isAdded ? page("Nimbro Bridge has joined", "<p>You can go back to Nimbro.</p>") : TOO_LATE;

export const apiDocsPage = () =>
  page(
    "The Nimbro API",
    "<p>Not the real documents. In development, no outside server is needed: tests use the keys themselves.</p>",
  );
