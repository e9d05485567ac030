import { useState } from "react";
import { num } from "@/records/attributes";
import { aiPriceOf } from "@/records/line-prices";
import { type LineItem, lineAttributes } from "@/records/lines";
import { Field } from "@/screen-kit/field";
import { Pill } from "@/screen-kit/pill";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { TapArea } from "@/screen-kit/tap-area";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { LineAiPrice } from "../ai-price/line-ai-price";
import { LinePriceWorkingSheet } from "../price-working/line-price-working-sheet";
import { FieldGroup } from "./field-group";
import { areaOf, type LineForm } from "./line-form";
import { areaWords, pricedWords, rateFromUnit } from "./price-words";

interface PriceFieldsProps {
  line: LineItem;
  jobId?: string;
  sheet: RecordForm<LineForm>;
}

/** What a line costs, by the square metre or each, and where that comes from. */
export function PriceFields({ line, jobId, sheet }: PriceFieldsProps) {
  const { _id: lineId } = line;
  const attributes = lineAttributes(line);
  const { values, set } = sheet;
  const area = areaOf(values);
  const total = num(attributes.line_total);
  const priced = pricedWords(attributes);
  const ai = aiPriceOf(attributes);
  return (
    <>
      <FieldGroup title="Price">
        {area !== undefined && (
          <Field
            label="Rate per m² (ex GST)"
            hint={`× ${areaWords(area)} each. Type a rate and the unit price follows.`}
            placeholder={rateFromUnit(values)}
            value={values.rate}
            onChangeText={(rate) => set({ rate })}
            keyboardType="decimal-pad"
          />
        )}
        <Field
          label="Unit price (ex GST)"
          hint={total ? `Line total now ${money(total, true)}` : undefined}
          value={values.unitPrice}
          onChangeText={(unitPrice) => set({ unitPrice })}
          keyboardType="decimal-pad"
        />
        {priced && <PricedPill lineId={lineId} words={priced} />}
      </FieldGroup>
      {ai && <LineAiPrice lineId={lineId} jobId={jobId} ai={ai} />}
    </>
  );
}

function PricedPill({ lineId, words }: { lineId: string; words: string }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <TapArea
        accessibilityLabel={`${words}. How this price was worked out`}
        onPress={() => setIsOpen(true)}
        style={thumbHigh(24)}
      >
        <Pill label={`${words} · see how`} icon="information-circle-outline" whole />
      </TapArea>
      <LinePriceWorkingSheet lineId={lineId} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
