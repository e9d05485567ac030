/*
 * Lays out the details of a job as rows, fitted to the role of whoever looks: the customer, the
 * site for those without the office's dates, dates, suggestions and paperwork. The data comes in
 * through `view` and `suggestions`, and nothing is kept here. A row that may be changed opens an
 * editor for one field of the job when pressed; a row that may not gets no press handler. Dates go
 * through `editDate` and texts through `editField`, both by the job's id and the key of the field.
 */
import { Fragment } from "react";
import { useRole } from "@/app-frame/roles";
import { str } from "@/records/attributes";
import type { FieldSuggestion } from "@/records/job-suggestions";
import type { JobRecord } from "@/records/jobs";
import { editDate } from "@/screen-kit/edit/edit-date";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useNow } from "@/screen-kit/use-now";
import { SuggestionRow } from "@/work-intake/job-suggestions/suggestion-row";
import { JobCustomerFacts } from "../customer/job-customer-facts";
import { dateWords, type JobDateFact } from "../job-fields";
import type { JobView } from "../job-view";
import { LockScreenRow } from "../site/lock-screen-row";
import { SiteGlance } from "../site/site-glance";
import { detailDates, looseSuggestions, OFFICE_FACTS, referenceWords } from "./detail-rows";

interface JobDetailsProps {
  view: JobView;
  /** By the key of the field that each would fill. */
  suggestions: ReadonlyMap<string, FieldSuggestion>;
}

/** Whom the job is for and what the paperwork says; for those who go on site, also where and whom to ring. */
export function JobDetails({ view, suggestions }: JobDetailsProps) {
  const { job, detail, contacts, destination, venue } = view;
  const { runJobs, officeDates } = useRole();
  // A suggestion shows under its own date, or after the dates if `view.dates` doesn't have its
  // field. One for a date of the section "When" shows in neither place: `detailDates` drops that
  // date, and `looseSuggestions` skips the suggestion because the date exists.
  return (
    <Section title="Details">
      <Rows>
        <JobCustomerFacts
          parent={detail.parent}
          related={detail.related}
          jobId={job._id}
          jobName={job.name}
          canEdit={runJobs}
        />
        {!officeDates && <SiteGlance contacts={contacts} destination={destination} venueName={venue?.name} />}
        <LockScreenRow jobId={job._id} />
        {detailDates(view.dates).map((date) => (
          <Fragment key={date.key}>
            <DateFact jobId={job._id} date={date} />
            <SuggestionRow jobId={job._id} suggestion={suggestions.get(date.key)} />
          </Fragment>
        ))}
        {looseSuggestions(suggestions, view.dates).map(({ suggestion, label }) => (
          <SuggestionRow key={suggestion.id} jobId={job._id} suggestion={suggestion} label={label} />
        ))}
        <PaperworkFacts job={job} />
      </Rows>
    </Section>
  );
}

/**
 * Words that come with the date win over those made from `at`.
 */
function DateFact({ jobId, date: { key, label, at, words } }: { jobId: string; date: JobDateFact }) {
  const { runJobs } = useRole();
  // The wording of a date depends on the present moment, so it is handed in along with the date.
  const now = useNow();
  const change = () => editDate({ title: `${label} date`, entityId: jobId, key, value: at });
  // A date that brings words of its own can't be changed from here, even by those who run jobs.
  return (
    <Fact label={label} value={words ?? dateWords(key, at, now)} onPress={runJobs && !words ? change : undefined} />
  );
}

/** The reference and the rest of what the paperwork says; the notes are everybody's to write. */
function PaperworkFacts({ job }: { job: JobRecord }) {
  // `officeDates` decides what is shown and `editJobs` what can be changed. Someone may therefore
  // see the office's facts without being able to press them.
  const { editJobs, officeDates } = useRole();
  // A job without attributes gets an empty object, so the lookups below give undefined instead of
  // throwing.
  const { _id: jobId, attributes = {}, notes } = job;
  return (
    <Rows>
      <TextFact
        jobId={jobId}
        label="Reference"
        asks="Their reference or PO number"
        field="attributes.job_reference"
        value={str(attributes.job_reference)}
        shown={referenceWords(job, officeDates)}
        canEdit={editJobs}
      />
      {officeDates &&
        OFFICE_FACTS.map(({ key, ...fact }) => (
          <TextFact
            {...fact}
            key={key}
            jobId={jobId}
            field={`attributes.${key}`}
            value={str(attributes[key])}
            canEdit={editJobs}
          />
        ))}
      <TextFact
        jobId={jobId}
        label="Notes"
        asks="Anything the team should know about this job"
        field="notes"
        value={notes}
        multiline
        canEdit
      />
    </Rows>
  );
}

interface TextFactProps {
  jobId: string;
  label: string;
  /** Stands over the field when the value is changed. */
  asks: string;
  /**
   * Sent as the key to update: either the notes on the record itself or a path into its
   * attributes, such as `attributes.customer_po`.
   */
  field: "notes" | `attributes.${string}`;
  value?: string;
  /** In place of the value alone. */
  shown?: string;
  canEdit: boolean;
  multiline?: boolean;
  hint?: string;
}

/**
 * `shown` falls back to `value` when it is left out or undefined, so most rows pass the value
 * alone.
 */
function TextFact({ jobId, label, asks, field, value, shown = value, canEdit, multiline, hint }: TextFactProps) {
  // The editor starts from `value`, not from `shown`. Where the row reads "Shed 2 – Shed sign",
  // only "Shed 2" is up for editing, and the job's name can't end up saved in the reference.
  const change = () =>
    editField({
      title: label,
      label: asks,
      value,
      path: "entities:update",
      args: { entityId: jobId, userEdit: true },
      key: field,
      multiline,
      hint,
    });
  return <Fact label={label} value={shown} onPress={canEdit ? change : undefined} />;
}
