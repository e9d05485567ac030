import { StyleSheet, Text, View } from "react-native";
import type { ProposalLine } from "@/records/job-proposals";
import { Announced } from "@/screen-kit/announced";
import { font, space, useTheme } from "@/screen-kit/theme";
import { counted, inDigits } from "@/words/counted";
import { LineCites } from "../citations/line-cites";
import { sizeOf } from "../proposed-lines/line-look";
import type { MailReading } from "./use-mail-reading";

/** The lines that the server reads out of a request's e-mails, each with where it was found. */
export function ReadFromMail({ step, found, job, problem }: MailReading) {
  const theme = useTheme();
  const { lines = [], cited } = found ?? {};
  const note = { color: theme.muted };
  return (
    <View style={styles.block}>
      <Announced>
        <Text accessibilityRole="header" style={[font.headline, { color: theme.text }]}>
          {step
            ? "Reading the email"
            : lines.length
              ? `${counted(lines.length, "line")} from the email`
              : "From the email"}
        </Text>
        {step && <Text style={[font.subhead, note]}>{step}…</Text>}
      </Announced>
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines only come at the end, and two may say the same
        <View key={index}>
          <Text style={[font.callout, { color: theme.text }]}>
            {!!line.quantity && `${inDigits(line.quantity)} × `}
            {line.name}
            <Text style={note}>{factsOf(line)}</Text>
          </Text>
          <LineCites cite={line.cite} places={cited} inset={0} line={line} />
        </View>
      ))}
      {job && (
        <Text style={[font.footnote, note]}>
          {lines.length
            ? "Check them on the job once it's made. What was attached goes on the job's files."
            : "Nothing in the email described a piece of work. Add the lines on the job once it's made."}
        </Text>
      )}
      {!!problem && (
        <Text style={[font.footnote, { color: theme.warning }]}>
          {problem} You can still make the job and add its lines yourself.
        </Text>
      )}
    </View>
  );
}

const factsOf = (line: ProposalLine) =>
  [sizeOf(line), line.material].map((fact) => (fact ? ` · ${fact}` : "")).join("");

const styles = StyleSheet.create({ block: { gap: space.sm } });
