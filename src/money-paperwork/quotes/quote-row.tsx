/*
 * Shows one quote as a row that a tap opens into its facts and actions. `quoteLook` gives the
 * closed row its line and dot, while `quoteFacts` and `hasPageForCustomer` decide what the opened
 * part holds. That part is mounted only while the row is open, so which sheet is up is forgotten
 * when the row closes. Accepting and declining go on in sheets of their own.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Quote } from "@/records/quotes";
import { sayErrorAs } from "@/screen-kit/dialogs";
import { Dot } from "@/screen-kit/dot";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits, parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { money } from "@/screen-kit/words";
import { CustomerPageLink } from "../papers/customer-page-link";
import { sharePdf } from "../papers/share-pdf";
import { AcceptSheet } from "./accept-sheet";
import { DeclineSheet } from "./decline-sheet";
import { hasPageForCustomer, quoteFacts, quoteLook } from "./quote-words";

interface QuoteRowProps {
  quote: Quote;
  jobId: string;
  jobName: string;
  /** Without ".pdf". */
  fileName: string;
}

/** One quote of a job: how it stands, and opened, what can be done with it. */
export function QuoteRow({ quote, ...job }: QuoteRowProps) {
  const theme = useTheme();
  const now = useNow();
  // Kept per row, so opening one quote leaves the others as they are. `JobQuotes` keys its rows by
  // `_id`, so this follows the quote when the list changes order.
  const [isOpen, setOpen] = useState(false);
  // `color` is a key of the theme, not a colour: a sent quote that has expired gives "danger",
  // which the dot reads as `theme.danger`.
  const { line, color, faded } = quoteLook(quote, now);
  const total = money(quote.total);
  return (
    <View>
      <Row
        title={quote.reference}
        subtitle={line}
        whole
        left={<Dot color={theme[color]} size={DOT} />}
        right={
          <View style={styles.right}>
            <Text style={[font.body, equalDigits, styles.total, { color: faded ? theme.muted : theme.text }]}>
              {total}
            </Text>
            <Icon name={isOpen ? "chevron-up" : "chevron-down"} size={parts.chevron.glyph} color={theme.faint} />
          </View>
        }
        rightLabel={[total, isOpen ? "open" : "closed"].join(", ")}
        chevron={false}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && <OpenQuote quote={quote} {...job} />}
    </View>
  );
}

function OpenQuote({ quote, jobId, jobName, fileName }: QuoteRowProps) {
  const theme = useTheme();
  const now = useNow();
  // One value for both sheets, so they can't be up together; undefined means neither. It alone
  // keeps a sheet up, so one that is open stays when `status` changes under it.
  const [sheet, setSheet] = useState<"accept" | "decline">();
  // An expired quote still has the status "sent", as expiry is a separate flag, so it can still be
  // marked accepted or turned down.
  const { _id: id, reference, status, link } = quote;
  // Both ids are encoded because one goes into the path and one into the query, where a "/" or "&"
  // would change the address.
  const printing = useAction(
    () => sharePdf(`/api/jobs/${encodeURIComponent(jobId)}/pdf/quote?quote=${encodeURIComponent(id)}`, fileName, true),
    (error) => sayErrorAs(`Couldn't get ${reference}`, error, "Check your signal and try again."),
  );
  const close = () => setSheet(undefined);
  return (
    <View style={styles.open}>
      {quoteFacts(quote, now).map((fact) => (
        <FlowingText key={fact} style={[font.subhead, { color: theme.muted }]}>
          {fact}
        </FlowingText>
      ))}
      <View style={styles.actions}>
        <TextAction
          label={printing.busy ? "Getting it ready…" : "Print or share"}
          icon="share-outline"
          busy={printing.busy}
          onPress={printing.run}
        />
        {hasPageForCustomer(quote) && (
          <CustomerPageLink kind="quote" id={id} jobId={jobId} reference={reference} jobName={jobName} link={link} />
        )}
        {status === "sent" && (
          <>
            <TextAction label="Mark accepted" icon="checkmark-circle-outline" onPress={() => setSheet("accept")} />
            <TextAction label="Mark turned down" danger onPress={() => setSheet("decline")} />
          </>
        )}
      </View>
      {sheet === "accept" && <AcceptSheet quote={quote} jobId={jobId} onClose={close} />}
      {sheet === "decline" && <DeclineSheet quote={quote} jobId={jobId} onClose={close} />}
    </View>
  );
}

/**
 * Counts twice: as the size of the dot and in the left padding of the opened part, whose text so
 * begins past the dot. It has to stand above `styles`, which reads it on load.
 */
const DOT = 10;

const styles = StyleSheet.create({
  right: { flexDirection: "row", alignItems: "center", gap: space.sm },
  total: { fontWeight: "600" },
  open: {
    gap: 2,
    paddingLeft: parts.row.paddingHorizontal + DOT + parts.row.gap,
    paddingRight: space.lg,
    paddingBottom: space.md,
  },
  // Two rows of them lie so far apart that no thumb gets both.
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: space.lg, rowGap: space.xl, paddingVertical: space.md },
});
