import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { PriceWorkingSheet } from "@/lines-and-steps/price-working/price-working-sheet";
import type { PriceWorking } from "@/records/price-working";
import { Field } from "@/screen-kit/field";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { parts } from "@/screen-kit/theme-tokens";
import { counted } from "@/words/counted";
import { Busy } from "./busy";
import { MaterialQuestionRow } from "./material-question-row";
import { ProposedLine } from "./proposed-line";
import { type ProposedJob, useProposedLines } from "./use-proposed-lines";

/** The lines that were read, with what is still to be settled about them. */
export function ProposedLines(job: ProposedJob) {
  const { proposal, setProposal, customer } = job;
  const { lines, prices, questions, setUpLines, settingUp, pricing, change, changeLine, changeLines } =
    useProposedLines(job);
  const [working, setWorking] = useState<PriceWorking>();
  return (
    <>
      <Rows>
        {lines.map((line, index) => (
          <ProposedLine
            // biome-ignore lint/suspicious/noArrayIndexKey: lines keep their places, and two may say the same
            key={index}
            line={line}
            places={proposal.cited}
            prices={prices?.[index]}
            onChange={(to) => changeLine(index, to)}
            onShowWorking={setWorking}
          />
        ))}
        {lines.length > 0 && (
          <Row
            left={settingUp ? <Busy /> : <RowIcon icon="color-wand-outline" />}
            title={settingUp ? "Setting up the materials…" : "Set up the materials again"}
            subtitle={`Each line's material from its words, and what ${customer?.name ?? "the customer"} had last time.`}
            whole
            chevron={false}
            onPress={settingUp ? undefined : setUpLines}
          />
        )}
        {questions.map((question) => (
          <MaterialQuestionRow
            key={question.typeId + question.axisKey}
            question={question}
            lines={lines}
            onChange={changeLines}
          />
        ))}
        <View style={styles.site}>
          <Field
            label="Delivered to or installed at"
            placeholder="The address it goes to, if they said"
            value={proposal.site ?? ""}
            onChangeText={(site) => change((now) => ({ ...now, site: site || null }))}
            // Long addresses show to their end; the key still ends the typing.
            multiline
            submitBehavior="blurAndSubmit"
            returnKeyType="done"
            style={styles.address}
          />
        </View>
        {pricing > 0 && (
          <Row
            left={<Busy />}
            title={`Pricing ${counted(pricing, "line")} with AI…`}
            subtitle="From your past jobs. The prices land on the lines above."
            whole
          />
        )}
        <Row
          left={<RowIcon icon="images-outline" />}
          title={lines.length > 0 ? "Read something else instead" : "Nothing to make was read. Try another photo"}
          whole
          chevron={false}
          onPress={() => setProposal(undefined)}
        />
      </Rows>
      <PriceWorkingSheet working={working} visible={!!working} onClose={() => setWorking(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  site: { paddingHorizontal: parts.row.paddingHorizontal, paddingVertical: parts.row.paddingVertical },
  address: { minHeight: 0 },
});
