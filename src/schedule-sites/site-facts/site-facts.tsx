import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { openLink } from "@/platform/links";
import { hasSite, type VenueSiteReply } from "@/records/venue-site";
import { AddRow } from "@/screen-kit/add-row";
import { dayText } from "@/screen-kit/days/day-words";
import { Fact } from "@/screen-kit/fact";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { webLink } from "@/screen-kit/people/reach-links";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { capitalised } from "@/words/capitalised";
import { openSiteEdit, type SitePart } from "../site-edit/open-site-edit";
import {
  aboutDock,
  aboutLift,
  bookingWords,
  inductionWords,
  parkingWords,
  reachedBy,
  ruleWords,
  surfaceWords,
  zoneSize,
} from "./fact-words";

/** How to get into a venue or a zone and work there, each part with a way to change it. */
export function SiteFacts({ entityId }: { entityId: string }) {
  const reply = useRpc("venueSite:get", { entityId }).data;
  usePushesOn(!!reply);
  if (!reply) return null;
  return (
    <>
      <GettingIn entityId={entityId} reply={reply} />
      <FromVenue {...reply} />
    </>
  );
}

function GettingIn({ entityId, reply }: { entityId: string; reply: VenueSiteReply }) {
  const { kind, site = {}, venue } = reply;
  const { type, docks = [], lifts = [], booking, induction, surfaces = [], checked } = site;
  const edit = (part: SitePart, index?: number) => () => openSiteEdit({ entityId, part, index: index?.toString() });
  return (
    <Section title="Getting in">
      <Rows>
        {type && <Fact label="What it is" value={capitalised(type)} />}
        {kind === "zone" && <Fact label="Reached by" value={reachedBy(site, venue?.site)} onPress={edit("zone")} />}
        {kind === "zone" && <Fact label="Size" value={zoneSize(site)} onPress={edit("zone")} />}
        {docks.map((dock, index) => (
          <Row
            key={dock.id ?? index}
            title={dock.name || "Loading dock"}
            subtitle={aboutDock(dock)}
            whole
            onPress={edit("dock", index)}
          />
        ))}
        <AddRow title="Add a loading dock" onPress={edit("dock")} />
        {lifts.map((lift, index) => (
          <Row
            key={lift.id ?? index}
            title={lift.name || "Goods lift"}
            subtitle={aboutLift(lift)}
            whole
            onPress={edit("lift", index)}
          />
        ))}
        <AddRow title="Add a goods lift" onPress={edit("lift")} />
        <Fact label="Book ahead" value={bookingWords(booking)} {...opening(booking?.url)} onPress={edit("booking")} />
        <Fact
          label="Induction"
          value={inductionWords(induction)}
          {...opening(induction?.url)}
          onPress={edit("induction")}
        />
        <Fact label="Parking" value={parkingWords(site.parking)} onPress={edit("parking")} />
        <Fact label="On site" value={ruleWords(site.rules)} onPress={edit("rules")} />
        {surfaces.map((surface, index) => (
          <Fact
            // biome-ignore lint/suspicious/noArrayIndexKey: two may be called the same, and only their place tells them apart
            key={index}
            label={surface.name || "Measured"}
            value={surfaceWords(surface)}
            onPress={edit("surface", index)}
          />
        ))}
        <AddRow title="Add a size measured here" onPress={edit("surface")} />
        {checked?.at && <Row title={`Last checked ${dayText(checked.at)}`} subtitle={checked.source} whole />}
      </Rows>
    </Section>
  );
}

const opening = (website?: string) =>
  website ? { opens: "Open", onOpen: () => openLink(webLink(website)) } : undefined;

/** What is known of the venue that a zone is in. */
function FromVenue({ kind, venue, lines = [] }: VenueSiteReply) {
  if (kind !== "zone" || !venue || !hasSite(venue.site)) return null;
  const { _id: id, name } = venue;
  return (
    <Section title={`From ${name}`}>
      <Rows>
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two docks may be told in the same words
          <Row key={index} title={line} whole />
        ))}
        <Row title={`Open ${name}`} whole onPress={() => openScreen("/venues/[id]", { id })} />
      </Rows>
    </Section>
  );
}
