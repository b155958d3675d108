import { messageRow } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "constellations-nebula-at-home"(props) {
    const { page } = props;
    await comeHome(props);
    await button(page, "#looking-for-a-seat in The Long Table, mentions you").click();
    await messageRow(page, "I have the soup").waitFor();
  },
};
