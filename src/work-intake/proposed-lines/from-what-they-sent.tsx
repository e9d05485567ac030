import type { JobProposal } from "@/records/job-proposals";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { ProposedLines } from "./proposed-lines";
import { ReadingRows } from "./reading-rows";
import type { ProposedJob } from "./use-proposed-lines";
import type { PhotoReading } from "./use-reading";

interface FromWhatTheySentProps extends Omit<ProposedJob, "proposal"> {
  /** Nothing until something was read. */
  proposal?: JobProposal;
  photos: PhotoReading;
}

/** Turns photos of what a customer sent into the lines of a job that isn't made yet. */
export function FromWhatTheySent({
  proposal,
  photos: { reading, readFrom, readAgain },
  ...job
}: FromWhatTheySentProps) {
  return (
    <Section title="From what they sent">
      {proposal ? (
        <ProposedLines proposal={proposal} {...job} />
      ) : reading ? (
        <ReadingRows {...reading} />
      ) : (
        <Rows>
          {readAgain && (
            <Row
              left={<RowIcon icon="refresh" />}
              title="Try the same photos again"
              subtitle="They couldn't be read"
              whole
              chevron={false}
              onPress={readAgain}
            />
          )}
          <Row
            left={<RowIcon icon="images-outline" />}
            title="Start from a photo of it"
            subtitle="Their drawing, a printed request or a screenshot: Zovri reads the lines"
            whole
            onPress={() => readFrom("library")}
          />
          <Row
            left={<RowIcon icon="camera-outline" />}
            title="Take a photo of it"
            whole
            onPress={() => readFrom("camera")}
          />
        </Rows>
      )}
    </Section>
  );
}
