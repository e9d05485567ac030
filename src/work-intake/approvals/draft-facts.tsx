/*
 * Lays out the particulars of a draft, with the names already looked up and joined by `draftOf`.
 * Optional rows vanish when their value is empty, but the rows for whom it goes to or who is
 * invited stay and say that there is nobody, so that this is noticed before approval.
 */
import { Text } from "react-native";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { font, useTheme } from "@/screen-kit/theme";
import { driveTo } from "@/screen-kit/travel/drive-to";
import { type Draft, eventTime } from "./approval-words";

/** What is to stand in the calendar. */
export function EventFacts({ draft: { payload, invited } }: { draft: Draft }) {
  // The `!!` below turns an empty string into false. React Native can't render a bare string
  // outside a Text.
  const { title, location, description } = payload;
  return (
    <Rows>
      <Fact label="What" value={title} />
      <Fact label="When" value={eventTime(payload)} />
      {!!location && (
        <Fact label="Where" value={location} drive={location} opens="Directions" onOpen={() => driveTo(location)} />
      )}
      <Fact label="Invited" value={invited || "Nobody else"} />
      {!!description && <Fact label="Notes" value={description} />}
    </Rows>
  );
}

/** Who gets a document, and what goes along. */
export function PaperworkFacts({ draft: { payload, to, ccBesideCopies, copied } }: { draft: Draft }) {
  // A colleague who is in both lists shows only under "Copied": with Grace as the only one in
  // each, the Cc row disappears.
  const { from, attachment } = payload;
  return (
    <Rows>
      <Fact label="To" value={to || "Nobody yet"} />
      {!!ccBesideCopies && <Fact label="Cc" value={ccBesideCopies} />}
      {!!copied && <Fact label="Copied" value={`${copied} from your team`} />}
      {!!from && <Fact label="From" value={from} />}
      {!!attachment && <Fact label="Attached" value={`📎 ${attachment}`} />}
    </Rows>
  );
}

/** Who gets any other message. */
export function Recipients({ draft: { to, cc } }: { draft: Draft }) {
  // Each line serves as its own key, and the different openings keep the two apart even for the
  // same name. Empty ones render nothing.
  const { muted } = useTheme();
  return [to && `To ${to}`, cc && `Copied to ${cc}`].map(
    (line) =>
      !!line && (
        <Text key={line} style={[font.footnote, { color: muted }]}>
          {line}
        </Text>
      ),
  );
}
