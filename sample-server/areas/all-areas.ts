import { calls } from "./calls";
import { entities } from "./entities";
import { feed } from "./feed";
import { geo } from "./geo";
import { live } from "./live";
import { location } from "./location";
import { me } from "./me";
import { orgs } from "./orgs";
import { pricing } from "./pricing";

/** What answers each area of calls. */
export const allAreas = { calls, entities, feed, geo, live, location, me, orgs, pricing };
