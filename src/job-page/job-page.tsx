/*
 * Shows one job: the id comes from the address, the reads are made for it, and jobView turns them
 * into a single view that the header, the quick actions and the tabs draw from. The address also
 * carries state: `tab` says which tab shows, and `go` asks for directions and is cleared once that
 * is dealt with. Uploads and the open photo are held by the page rather than by a tab, so they
 * outlast a change of tab.
 */
import { useLocalSearchParams, useNavigation } from "expo-router";
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { JobParams } from "@/app-frame/opening/open-job";
import { refreshOtherReads } from "@/app-frame/reading/query-cache";
import { useRole } from "@/app-frame/roles";
import { PhotoViewer } from "@/artwork-files/photo-viewer/photo-viewer";
import type { EntityDetail } from "@/records/entities";
import { type JobTabKey, jobTabs, shownTab } from "@/records/job-tabs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { CrashGuard } from "@/screen-kit/page/screen-crash";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Deletable } from "@/screen-kit/saving/deletable";
import { parts } from "@/screen-kit/theme-tokens";
import { driveTo } from "@/screen-kit/travel/drive-to";
import { UploadNotice } from "@/screen-kit/uploads/upload-notice";
import { DeletedJob } from "./actions/deleted-job";
import { useJobActions } from "./actions/use-job-actions";
import { JobHeader } from "./header/job-header";
import { ScreenHeader } from "./header/screen-header";
import { useAddPhotos } from "./install/use-add-photos";
import { JobQuickActions } from "./job-quick-actions";
import { type JobView, jobView } from "./job-view";
import { lastTabs } from "./last-picked";
import { TabContent } from "./tab-content";
import { TabsWithMore } from "./tabs-with-more/tabs-with-more";
import { type JobReads, useJobReads } from "./use-job-reads";

/**
 * Setting params merges them into those already there, so passing just `tab` leaves the job's id
 * in place.
 */
interface JobNavigation {
  setParams: (params: Partial<JobParams>) => void;
}

/** One job, with everything that the user's role may see and do about it. */
export const JobPage = () => (
  <Deletable>
    <JobOrItsEnd />
  </Deletable>
);

/**
 * The reads start here, above Loaded, because Job is rendered only with a detail in hand. Its
 * hooks can therefore count on one, and a job that is gone gets DeletedJob instead.
 */
function JobOrItsEnd() {
  const { id } = useLocalSearchParams<JobParams>();
  const reads = useJobReads(id);
  return (
    <Loaded read={reads.detail} gone={<DeletedJob jobId={id} />}>
      {(detail) => <Job detail={detail} reads={reads} />}
    </Loaded>
  );
}

function Job({ detail, reads }: { detail: EntityDetail; reads: JobReads }) {
  // The venue is handed on as its data, not as the read around it. Until that arrives, the
  // destination can only come from the job's own addresses, and is worked out again afterwards.
  const view = jobView(detail, { ...reads, venue: reads.venue.data }, useRole());
  const { job, photos } = view;
  const { tabs, tab, pickTab } = useTabs(view);
  const actions = useJobActions(job, reads.installerLink);
  const uploads = useAddPhotos(job);
  // The place of the open photo in `photos`, undefined while none is open. The first photo is 0,
  // so a test for truth would take it for closed.
  const [openPhoto, setOpenPhoto] = useState<number>();
  const refresh = useRefresh(reads.detail, [{ refetch: () => refreshOtherReads("entities:getDetail") }]);
  // Waits for the venue's read to end, since the address may come from there. Asking sooner would
  // find no address and still use up the link's request.
  useDirectionsOnOpening(!reads.venue.isLoading, view.destination?.address);

  return (
    <Page {...refresh} refreshing={reads.detail.isRefetching}>
      <ScreenHeader
        job={job}
        onHold={view.onHold}
        suggestions={reads.jobLevelSuggestions.length}
        onActions={actions.more}
        busy={actions.busy}
      />
      <JobHeader view={view} />
      <JobQuickActions view={view} tabs={tabs} actions={actions} uploads={uploads} />
      {/* While one goes up, "Photo" is busy. The Install tab says it beside its photos. */}
      {tab !== "install" && !uploads.underWay && <UploadNotice uploads={uploads} />}
      {tabs.length > 1 && (
        <View style={styles.toTheEdges}>
          <TabsWithMore options={tabs} value={tab} onChange={pickTab} />
        </View>
      )}
      <CrashGuard key={tab}>
        <TabContent
          tab={tab}
          view={view}
          reads={reads}
          uploads={uploads}
          onOpenItems={tabs.some(({ key }) => key === "items") ? () => pickTab("items") : undefined}
          onOpenPhoto={setOpenPhoto}
          onSendToInstaller={actions.sendToInstaller}
        />
      </CrashGuard>
      <PhotoViewer
        photos={photos}
        index={openPhoto}
        onClose={() => setOpenPhoto(undefined)}
        jobId={job._id}
        removable
      />
    </Page>
  );
}

/** The role's tabs of a job and the one that shows: picked here, asked for by a link, or picked when last opened. */
function useTabs({ job, lines, detail }: JobView) {
  const { tab: asked } = useLocalSearchParams<JobParams>();
  const { setParams } = useNavigation<JobNavigation>();
  // Read once, when the job is first shown. Later picks change lastTabs too, but they reach the
  // page through the address, so this value needn't follow them.
  const [remembered] = useState(() => lastTabs.get(job._id));
  const tabs = jobTabs(useRole(), { lines: lines.length, threads: detail.threads.length });
  // The address says what shows, so that a link to that doesn't open it again.
  const noteRemembered = useEffectEvent(() => {
    // With "items" remembered and no tab in the address, the address gets tab=items. With
    // ?tab=production it is left alone, and lastTabs keeps "items", as only a pick by hand is
    // stored.
    if (remembered && !asked) setParams({ tab: remembered });
  });
  // Runs after the first render and not again. The effect event sees current values without being
  // listed; were this to run on every change, it could bring back the remembered tab at a wrong
  // moment.
  useEffect(() => noteRemembered(), []);
  // Both steps are needed: lastTabs serves the next opening of this job, while the param makes the
  // tab show now. Storing alone would change nothing on screen, as lastTabs is read just once.
  const pickTab = (key: JobTabKey) => {
    lastTabs.set(job._id, key);
    setParams({ tab: key });
  };
  return { tabs, tab: shownTab(tabs, asked, remembered), pickTab };
}

/** Once the address is known, for a link that asks for the way there. */
function useDirectionsOnOpening(isKnown: boolean, address: string | undefined) {
  const { go } = useLocalSearchParams<JobParams>();
  const navigation = useNavigation<JobNavigation>();
  const leadOn = useLeadOn();
  const drive = useEffectEvent(() => {
    // Cleared first, and also when there is no address, so that a later render doesn't set off
    // again. A job without an address thus drops the request quietly.
    navigation.setParams({ go: undefined });
    if (address) leadOn(() => driveTo(address));
  });
  // Opened with go=directions while the venue loads, this does nothing; once isKnown turns true it
  // drives. Clearing `go` then runs it once more, to no effect.
  useEffect(() => {
    if (go === "directions" && isKnown) drive();
  }, [go, isKnown]);
}

/**
 * The negative margin cancels the page's own padding, so the row of tabs reaches both edges of the
 * screen. It has to follow that padding if it changes.
 */
const styles = StyleSheet.create({
  toTheEdges: { marginHorizontal: -parts.page.padding },
});
