/*
 * The page of a scan the server knows, including one whose files are still coming up. It shows
 * what has arrived, leaves out buttons for links that aren't there yet, and sends people to the
 * website for lining up and making cameras. Name and place are changed from the facts, by a field
 * and by the page for placing scans. Removal asks first and allows for an answer that gets lost on
 * the way.
 */
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { openWebsite } from "@/app-frame/opening/open-website";
import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { VenueScan } from "@/records/venue-scans";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Page } from "@/screen-kit/page/page";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { Rows } from "@/screen-kit/rows";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { counted } from "@/words/counted";
import { lengthLabel } from "../kept-scans/scan-words";
import { openAr } from "../space/open-ar";
import { floorWords, keptWords, madeWords, partWords, placeWords } from "./scan-facts";
import { ScanPhotos } from "./scan-photos";

interface OnZovriProps {
  scan: VenueScan;
  refetch: Refetch;
}

/** A scan that the server has, or that is still coming up to it. */
export function OnZovri({ scan, refetch }: OnZovriProps) {
  // A scan that is still arriving may lack its links and photos, so both fall back to empty and
  // the page can be drawn at once.
  const { id, name = "Scan", venueId, urls = {}, photoList = [] } = scan;
  const refresh = useRefresh({ refetch });

  // Either link may be undefined. The isWebLink checks below keep a button away until there is a
  // web address to open.
  const { roomModel, video } = urls;
  return (
    <Page {...refresh}>
      <Stack.Screen options={{ title: name }} />
      {scan.status === "uploading" && (
        <Callout icon="cloud-upload-outline" title="Still arriving">
          {`Waiting for ${partWords(scan.waiting ?? [])}. It goes up from the phone that made it.`}
        </Callout>
      )}
      {!venueId && <NoVenue />}
      {isWebLink(roomModel) && (
        <Button
          label="See the room in AR"
          icon="cube-outline"
          kind="soft"
          onPress={() => openAr(roomModel, "real", name)}
        />
      )}
      <Facts scan={scan} />
      {isWebLink(video) && (
        <Button label="Watch the video" icon="play-circle-outline" kind="plain" onPress={() => openLink(video)} />
      )}
      <ScanPhotos photos={photoList} />
      {venueId && (
        <Button
          label="Line up and make cameras on the website"
          icon="open-outline"
          kind="plain"
          onPress={() => openWebsite(scanPage(venueId, id))}
        />
      )}
      <RemoveButton scan={scan} />
    </Page>
  );
}

/**
 * Both ids are encoded, so a character such as "&" or "/" in one can't end the path or start
 * another parameter.
 */
const scanPage = (venueId: string, scanId: string) =>
  `/app/venues/${encodeURIComponent(venueId)}?tab=scans&scan=${encodeURIComponent(scanId)}`;

/**
 * The advice follows the same right that makes Where tappable in the facts below. Change both
 * together, or people are told to tap something that doesn't react.
 */
function NoVenue() {
  const { editJobs } = useRole();
  return (
    <Callout icon="location-outline" title="Not at a venue yet">
      {editJobs
        ? "A quick scan. Tap Where to put it at its venue, or leave it for someone else: it waits in Quick scans, on the phone and on the website's Venues page."
        : "A quick scan. It waits in Quick scans for someone in the office to put it at its venue."}
    </Callout>
  );
}

function Facts({ scan }: { scan: VenueScan }) {
  const { id: scanId, name, seconds, lined } = scan;
  const { editJobs } = useRole();
  const now = useNow();
  // Anyone who sees the page can rename the scan, whereas its place takes the right to edit jobs.
  // The value is the stored name, which may be undefined, and not the "Scan" that the page's title
  // falls back to. The record points at the read that holds this scan, under the same scanId that
  // is saved.
  const rename = () =>
    editField({
      title: "Name",
      label: "What to call this scan",
      value: name,
      path: "venueScans:update",
      args: { scanId },
      record: { of: readKey("venueScans:get", { scanId }) },
      key: "name",
      required: true,
    });
  // Values that aren't known come out as empty text, except for the place and the lining up, which
  // say so in words.
  return (
    <Section title="The scan">
      <Rows>
        <Fact label="Name" value={name} onPress={rename} />
        <Fact
          label="Where"
          value={placeWords(scan)}
          onPress={editJobs ? () => openScreen("/scans/new", { scanId }) : undefined}
        />
        <Fact label="When" value={madeWords(scan, now)} />
        <Fact label="How long" value={lengthLabel(seconds)} />
        <Fact label="Floor" value={floorWords(scan)} />
        <Fact label="Kept" value={keptWords(scan)} />
        <Fact
          label="Lined up with the plan"
          value={lined ? "Yes" : "Not yet. Do it on the website, then make cameras from the photos."}
        />
      </Rows>
    </Section>
  );
}

/**
 * Asks, removes the scan and leaves the page. The removal runs inside deleteAndLeave, so a "no" to
 * the question returns before either the delete or the leaving has begun.
 */
function RemoveButton({ scan: { id: scanId, venueName, photos } }: { scan: VenueScan }) {
  const deleteAndLeave = useDeleteAndLeave();
  const { run, busy } = useAction(async () => {
    // A missing photo count is told as 0.
    const message = `The video, the 3D and the ${counted(photos ?? 0, "photo")} go from ${venueName || "the venue"}. Cameras already made from its photos stay. You can bring it back for 30 days.`;
    if (!(await confirm("Remove this scan?", message, "Remove"))) return;
    // Asks the server afresh. A null means that it no longer has the scan.
    const isGone = async () => (await readNow("venueScans:get", { scanId })) === null;
    // When the save fails, didItLand gets this check to find out whether the removal went through
    // and just its answer was lost. The catch sits inside the callback, so deleteAndLeave sees the
    // outcome after that check and not the first error.
    await deleteAndLeave(() => save("venueScans:remove", { scanId }).catch(didItLand(isGone)));
  });
  return <Button label="Remove this scan" icon="trash-outline" kind="danger" busy={busy} onPress={run} />;
}
