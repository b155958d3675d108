import { Sections } from "../rows/Section";

export const GameServersSettings = () => <Sections>{null}</Sections>;
