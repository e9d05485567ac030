import { StyleSheet, Text, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import { openLink } from "@/platform/links";
import { ownSiteOf } from "@/records/places";
import { Button } from "@/screen-kit/button";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { DirectionsButton } from "@/screen-kit/travel/directions-button";
import { driveTo } from "@/screen-kit/travel/drive-to";
import { mapsUrl } from "@/screen-kit/travel/map-links";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { useLines } from "@/screen-kit/use-lines";
import type { Destination, JobView } from "../job-view";
import { BeforeTheDay } from "../site/before-the-day";
import { JobVenueAddresses } from "../venue/job-venue-addresses";
import { JobVenueFacts } from "../venue/job-venue-facts";
import { StreetView } from "../venue/street-view";
import { InstallContacts } from "./install-contacts";
import { ownInstallAddress, type WhereFact, whereFacts } from "./where-facts";

/** Where the crew goes, whom it meets there, and what it has to know first. */
export function SitePart({ view }: { view: JobView }) {
  const { job, destination } = view;
  return (
    <>
      {destination && <TheWayThere to={destination} />}
      <InstallContacts view={view} />
      <Where view={view} />
      <BeforeTheDay jobId={job._id} />
      <JobVenueAddresses jobId={job._id} />
    </>
  );
}

function TheWayThere({ to: { address, words } }: { to: Destination }) {
  const { muted } = useTheme();
  const lines = useLines();
  const line = placeLine(address);
  return (
    <View style={styles.way}>
      <StreetView address={address} />
      <View style={styles.buttons}>
        <DirectionsButton to={address} kind="soft" style={styles.button} />
        <Button
          icon="map-outline"
          label="Open in Maps"
          kind="secondary"
          style={styles.button}
          onPress={() => openLink(mapsUrl({ address: line }))}
        />
      </View>
      <Text numberOfLines={lines(2)} style={[font.footnote, styles.to, { color: muted }]}>
        {`To ${words}: ${line}`}
      </Text>
    </View>
  );
}

function Where({ view: { job, venue } }: { view: JobView }) {
  const { editJobs } = useRole();
  return (
    <Section title="Where">
      <Rows>
        <JobVenueFacts
          jobId={job._id}
          suggestFrom={ownInstallAddress(job) ?? ownSiteOf(job.attributes)}
          canEdit={editJobs}
        />
        {whereFacts(job, venue, editJobs).map((fact) => (
          <PlaceFact key={fact.label} jobId={job._id} fact={fact} />
        ))}
      </Rows>
    </Section>
  );
}

function PlaceFact({ jobId, fact: { label, value, drive, to, edit } }: { jobId: string; fact: WhereFact }) {
  const change = ({ along, ...field }: NonNullable<WhereFact["edit"]>) =>
    editField({
      ...field,
      path: "entities:update",
      args: { entityId: jobId, userEdit: true, ...(along && { attributes: along }) },
      multiline: true,
    });
  return (
    <Fact
      label={label}
      value={value}
      drive={drive}
      onOpen={to ? () => driveTo(to) : undefined}
      opens="Directions"
      onPress={edit && (() => change(edit))}
    />
  );
}

const styles = StyleSheet.create({
  way: { gap: space.md },
  // With large text they stand one under the other.
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  button: { flexGrow: 1 },
  to: { textAlign: "center" },
});
