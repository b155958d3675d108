/** The tab "Sheet". */
export const SheetPanel = () => null;
