/*
 * Picks what stands under the open tab of a line's page and hands each section the ids and rights
 * it needs. The details tab works on the page's form, taking its values as well as its save, leave
 * and busy; the other tabs get ids alone. The role decides on the buttons, on editing parts and on
 * the conversations.
 */
import { useLocalSearchParams } from "expo-router";
import type { ComponentType } from "react";
import type { LineParams } from "@/app-frame/opening/open-line";
import { useRole } from "@/app-frame/roles";
import { LineArtworkSuggestions } from "@/artwork-files/artwork-suggestions/line-artwork-suggestions";
import { LineArtwork } from "@/artwork-files/line-artwork/line-artwork";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { LineButtons } from "../line-editor/line-buttons";
import { LineDetails } from "../line-editor/line-details";
import type { LineForm } from "../line-editor/line-form";
import { LineRoleNotes } from "../line-notes/line-role-notes";
import type { LineView } from "../line-records/line-view";
import { LineSteps } from "../steps/line-steps";
import { LineParts } from "./line-parts";
import { LineSpot } from "./line-spot";
import type { LineTabKey } from "./line-tabs";
import { MoreAboutLine } from "./more-about-line";

export interface LinePageProps {
  /** Draws the conversations about a line. */
  Comments: ComponentType<{ jobId: string; lineId: string }>;
}

interface TabContentProps extends LinePageProps {
  tab: LineTabKey;
  view: LineView;
  /**
   * The buttons take the line's name from these values, not from the view's line.
   */
  sheet: RecordForm<LineForm>;
  form: { save: () => void; leave: () => void; busy: boolean };
}

/** What stands under a tab of the line's page. What isn't on the form is saved by itself, also while that is being saved. */
export const TabContent = (props: TabContentProps) =>
  props.tab === "details" ? (
    <OfTab {...props} />
  ) : (
    <FieldsAndButtons>
      <OfTab {...props} />
    </FieldsAndButtons>
  );

function OfTab({ tab, view, sheet, form, Comments }: TabContentProps) {
  const { runJobs, tab: seesTab } = useRole();
  const { jobId: askedJobId } = useLocalSearchParams<LineParams>();
  const { line, partOf, parts } = view;
  const lineId = line._id;
  // The job of the view wins, and the one in the screen's params fills in where the view has none.
  // Only the details tab makes do with that.
  const jobId = view.jobId ?? askedJobId;
  switch (tab) {
    case "details":
      // A part has no parts or spot of its own here. For a whole line, an empty list of parts
      // still shows to a role that runs jobs, and to nobody else.
      return (
        <>
          <LineDetails view={{ ...view, jobId }} sheet={sheet} onSave={form.save} busy={form.busy} />
          {!partOf && (parts.length > 0 || runJobs) && <LineParts lineId={lineId} parts={parts} edits={runJobs} />}
          <MoreAboutLine view={view} />
          {!partOf && <LineSpot lineId={lineId} jobId={jobId} />}
          {runJobs && <LineButtons view={view} name={sheet.values.name} leave={form.leave} />}
        </>
      );
    case "steps":
      return <LineSteps lineId={lineId} />;
    case "artwork":
      // Goes by the view's own job: without one the tab stays empty, even when the params name a
      // job.
      return view.jobId ? (
        <>
          <LineArtworkSuggestions jobId={view.jobId} lineId={lineId} />
          <LineArtwork lineId={lineId} jobId={view.jobId} />
        </>
      ) : null;
    case "comments":
      // The conversations need both a job in the view and a role that sees "comms"; the role notes
      // need neither.
      return (
        <>
          {view.jobId && seesTab("comms") && <Comments jobId={view.jobId} lineId={lineId} />}
          <LineRoleNotes lineId={lineId} />
        </>
      );
  }
}
