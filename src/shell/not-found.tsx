import { LeadTo } from "./lead-to";

/** An address that names no screen leads Home, as a link from outside does. */
export const NotFound = () => <LeadTo href="/" />;
