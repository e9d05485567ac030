import { useLocalSearchParams, useNavigation } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { openJob } from "@/app-frame/opening/open-job";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { useJobCode, useRole } from "@/app-frame/roles";
import { openPricesChat } from "@/lines-and-steps/ai-price/open-prices-chat";
import { PRODUCTS_ON_JOBS } from "@/records/build-switches";
import type { NewJobDate } from "@/records/job-dates";
import type { JobProposal } from "@/records/job-proposals";
import type { StartedJob } from "@/records/jobs";
import { Button } from "@/screen-kit/button";
import { sayErrorAs } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { addNewJobDates, settledDates } from "@/screen-kit/jobs/add-new-job-dates";
import { NewJobDates } from "@/screen-kit/jobs/new-job-dates";
import { useStartOnce } from "@/screen-kit/jobs/use-start-once";
import { Page } from "@/screen-kit/page/page";
import type { LeadOn } from "@/screen-kit/page/use-lead-on";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useAction } from "@/screen-kit/use-action";
import { FromWhatTheySent } from "../proposed-lines/from-what-they-sent";
import { useReading } from "../proposed-lines/use-reading";
import { useNextNumbers } from "../use-next-numbers";
import { CustomerSection } from "./customer-section";
import { EmailFilesSection } from "./email-files/email-files-section";
import { LateHint } from "./late-hint";
import { mayStartWithout } from "./may-start-without";
import { type NewJobParams, type Picked, pickedFrom } from "./new-job-params";
import { numberWords } from "./number-words";
import { ProductsSection } from "./products-section";
import { StageSection } from "./stage-section";
import { addProducts, downloadLinks, startJob, type WantedJob } from "./start-job";
import { useAddCustomer } from "./use-add-customer";
import { useEmailStart } from "./use-email-start";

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

export function NewJobScreen() {
  const params = useLocalSearchParams<NewJobParams>();
  const [said, setSaid] = useState(() => opening(params));
  const say = (more: Partial<Said>) => setSaid((now) => ({ ...now, ...more }));
  const [proposal, setProposal] = useState<JobProposal>();
  const { customer, products, dates } = said;
  const email = useEmailStart(params);
  const name = said.name ?? email?.name ?? params.name ?? "";
  const stage = said.stage ?? email?.stage ?? "quoting";
  const setName = (typed: string) => say({ name: typed });
  const photos = useReading({ setProposal, name, setName });
  /** Typed to find the customer, and nobody is picked yet. */
  const [sought, seek] = useState("");
  const pickCustomer = (picked?: Picked) => {
    say({ customer: picked });
    seek("");
  };
  const addCustomer = useAddCustomer();
  const adding = useAction(async (company: string) => pickCustomer(await addCustomer(company)));

  const codeOf = useJobCode();
  const { prices } = useRole();
  const startOnce = useStartOnce<WantedJob>();
  const leadOnFrom = useLeadOnFrom();
  const form = useFormScreen({
    changed:
      !!photos.reading ||
      !!photos.readAgain ||
      !!proposal ||
      !!email?.files.ticked.length ||
      !isSameValue(said, opening(params)),
    save: async () => {
      const job = { name: name.trim(), customerId: customer?._id };
      // Unless the user says where it is up to, the e-mail does.
      const wanted: WantedJob = email
        ? { ...job, threadId: email.threadId, instead: email.instead, stage: said.stage }
        : { ...job, stage, proposal };
      if (!job.name) throw new Error('Give the job a name, like "Shopfront signage".');
      const unsettled = { sought: sought.trim(), isReading: !!photos.reading, isUnread: !!photos.readAgain };
      if (!(await mayStartWithout(unsettled))) return false;
      const newDates = await settledDates(dates);
      if (!newDates) return false;
      const started = await startOnce(wanted, () => startJob(wanted));
      await addNewJobDates(started.entityId, newDates);
      await addProducts(started.entityId, products);
      void refreshReads();
      if (email) downloadLinks(started.entityId, email.files.toDownload);
      return started;
    },
    next: ({ entityId, aiWorking }: StartedJob) => {
      openJob(entityId);
      if (aiWorking && prices) openPricesChat(entityId, leadOnFrom(entityId)).catch(sayNoChat);
    },
  });
  const numbering = useNextNumbers(form.busy);
  return (
    <>
      {email && <Stack.Screen options={{ title: email.title }} />}
      <Page>
        {/* It keeps its place, so that nothing moves once it is there. */}
        <Hint>{numbering ? numberWords(numbering, stage, codeOf) : " "}</Hint>
        {email ? (
          <LateHint words={email.filedWords} />
        ) : (
          <FromWhatTheySent
            proposal={proposal}
            setProposal={setProposal}
            customer={customer}
            name={name}
            photos={photos}
          />
        )}
        <Field
          label="Job name"
          placeholder="e.g. Shopfront signage"
          value={name}
          onChangeText={setName}
          autoFocus={!proposal}
        />
        {email && <EmailFilesSection {...email.files} onTick={email.files.tick} />}
        <StageSection
          stage={stage}
          note={email && !said.stage ? "As the email suggests. Tap to change." : undefined}
          onChange={(picked) => say({ stage: picked })}
        />
        <CustomerSection
          customer={customer}
          note={email?.customerWords}
          onChange={pickCustomer}
          sought={sought}
          onSeek={seek}
          onAdd={adding.run}
          adding={adding.busy}
        />
        {PRODUCTS_ON_JOBS && <ProductsSection products={products} onChange={(picked) => say({ products: picked })} />}
        <NewJobDates value={dates} onChange={(picked) => say({ dates: picked })} />
        <Button label="Start job" icon="checkmark" busy={form.busy} disabled={adding.busy} onPress={form.save} />
      </Page>
    </>
  );
}

/** As `useLeadOn`, from the page of the job that this screen has made way for. */
function useLeadOnFrom() {
  const navigation = useNavigation();
  return (jobId: string): LeadOn =>
    (open) => {
      const state = navigation.getState();
      const params: { id?: string } | undefined = state?.routes[state.index]?.params;
      if (params?.id === jobId) open();
    };
}

/** The job is there, prices and all: the failure alone would read as if it weren't. */
const sayNoChat = (error: unknown) => sayErrorAs("Couldn't open the chat about its prices", error);
