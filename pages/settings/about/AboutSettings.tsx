import { Sections } from "../rows/Section";

export const AboutSettings = () => <Sections>{null}</Sections>;
