import { button, heading } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

const openWebhooks = async (props: Props) => {
  const { page } = props;
  await openMarketAt("Integrations")(props);
  await page.getByText("Button of the day →").waitFor();
  await heading(page, "Webhooks").evaluate((title) => title.scrollIntoView());
};

const makeOne = (way: string, name: string) => async (props: Props) => {
  const { page } = props;
  await openWebhooks(props);
  await button(page, way).click();
  await page
    .getByRole("dialog")
    .getByLabel(/^(Posts as|Name)$/)
    .fill(name);
};

export const scenes: Scenes = {
  webhooks: openWebhooks,

  async "webhooks-activity"(props) {
    await openWebhooks(props);
    await heading(props.page, "Activity").evaluate((title) => title.scrollIntoView());
  },

  "webhooks-incoming": makeOne("+ Incoming", "Tide table"),
  "webhooks-outgoing": makeOne("+ Outgoing", "Moth registry"),

  async "webhooks-secret"(props) {
    const { page, me } = props;
    await makeOne("+ Incoming", "Tide table")(props);
    await page.getByLabel(/^Your Nimbro password/).fill(me.password);
    await button(page, "Make webhook").click();
    await button(page, "I've copied it").waitFor();
  },
};
