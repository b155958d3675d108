import { useNewsHeight } from "./newsHeight";

/** Below what scrolls, which so gives way to news. */
export const NewsRoom = () => <div style={{ flexBasis: useNewsHeight(({ height }) => height) }} />;
