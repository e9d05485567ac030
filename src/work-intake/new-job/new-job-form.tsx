import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { useJobCode } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import { addNewJobDates } from "@/job-page/dates/add-new-job-dates";
import { NewJobDates } from "@/job-page/dates/new-job-dates";
import { openJob } from "@/job-page/open-job";
import { useStartOnce } from "@/job-page/use-start-once";
import { openPricesChat } from "@/lines-and-steps/ai-price/open-prices-chat";
import type { NewJobDate } from "@/records/job-dates";
import type { JobProposal } from "@/records/job-proposals";
import type { StartedJob } from "@/records/jobs";
import { Button } from "@/screen-kit/button";
import { sayError } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { KeyboardScreen, Page } from "@/screen-kit/page";
import { isSameValue } from "@/screen-kit/same-value";
import { useFormScreen } from "@/screen-kit/use-form-screen";
import { FromWhatTheySent } from "../proposed-lines/from-what-they-sent";
import { CustomerSection } from "./customer-section";
import { type NewJobParams, type Picked, pickedFrom } from "./new-job-params";
import { numberWords } from "./number-words";
import { ProductsSection } from "./products-section";
import { StageSection } from "./stage-section";
import { addProducts, startJob, type WantedJob } from "./start-job";

interface Said {
  /** Nothing until the user types. */
  name?: string;
  stage?: string;
  customer?: Picked;
  products: Picked[];
  dates: NewJobDate[];
}

const opening = (params: NewJobParams): Said => ({
  customer: pickedFrom(params.customerId, params.customerName, "Customer"),
  products: [pickedFrom(params.productId, params.productName, "Product")].flatMap((product) => product ?? []),
  dates: [],
});

export function NewJobForm() {
  const params = useLocalSearchParams<NewJobParams>();
  const [said, setSaid] = useState(() => opening(params));
  const say = (more: Partial<Said>) => setSaid((now) => ({ ...now, ...more }));
  const [proposal, setProposal] = useState<JobProposal>();
  const { customer, products, dates } = said;
  const name = said.name ?? params.name ?? "";
  const stage = said.stage ?? "quoting";
  const setName = (typed: string) => say({ name: typed });

  const { data: numbering } = useRpc("numbers:peek");
  const codeOf = useJobCode();
  const startOnce = useStartOnce<WantedJob>();
  const form = useFormScreen({
    changed: !!proposal || !isSameValue(said, opening(params)),
    save: async () => {
      const wanted = { name: name.trim(), stage, customerId: customer?._id, proposal };
      if (!wanted.name) throw new Error('Give the job a name, like "Shopfront signage".');
      const started = await startOnce(wanted, () => startJob(wanted));
      await addNewJobDates(started.entityId, dates);
      await addProducts(started.entityId, products);
      return started;
    },
    next: ({ entityId, aiWorking }: StartedJob) => {
      openJob(entityId);
      if (aiWorking) openPricesChat(entityId).catch(sayError);
    },
  });
  return (
    <KeyboardScreen>
      <Page>
        {numbering && <Hint>{numberWords(numbering, stage, codeOf)}</Hint>}
        <FromWhatTheySent
          proposal={proposal}
          setProposal={setProposal}
          customer={customer}
          name={name}
          setName={setName}
        />
        <Field
          label="Job name"
          placeholder="e.g. Shopfront signage"
          value={name}
          onChangeText={setName}
          autoFocus={!proposal}
        />
        <StageSection stage={stage} onChange={(picked) => say({ stage: picked })} />
        <CustomerSection customer={customer} onChange={(picked) => say({ customer: picked })} />
        <ProductsSection products={products} onChange={(picked) => say({ products: picked })} />
        <NewJobDates value={dates} onChange={(picked) => say({ dates: picked })} />
        <Button label="Start job" icon="checkmark" busy={form.busy} onPress={form.save} />
      </Page>
    </KeyboardScreen>
  );
}
