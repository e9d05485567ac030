import { useState } from "react";
import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import type { Certificate } from "@/records/certificates";
import { isSameValue } from "@/screen-kit/same-value";
import { useRecordForm } from "@/screen-kit/use-record-form";
import { type CertificateValues, checkNamed, toAdd, toSend, valuesOf } from "./certificate-values";
import { readMyCertificates, useMyCertificates } from "./use-my-certificates";

/** The form of a certificate. A new one can be saved while the form stays open; from then on it is that one's form. */
export function useSaveCertificate(opened?: Certificate) {
  const [savedId, setSavedId] = useState(opened?._id);
  const { data: known } = useMyCertificates();
  const certificate = known?.find(({ _id }) => _id === savedId) ?? opened;
  const form = useRecordForm(() => valuesOf(certificate), certificate);
  const [saved, setSaved] = useState<CertificateValues>();
  const additions = useAddOnce<Certificate, CertificateValues>({
    read: readMyCertificates,
    idOf: ({ _id }) => _id,
    isFrom: (entry, sent) => isAs(entry, { ...sent, expiresOn: sent.expiresOn ?? entry.expiresOn }),
  });

  async function change(inductionId: string): Promise<CertificateValues> {
    const find = async () => (await readMyCertificates()).find(({ _id }) => _id === inductionId);
    const now = await find();
    if (!now) throw new Error("This certificate isn't here any more.");
    const values = form.toSave(valuesOf(now));
    const isSaved = async () => isAs(await find(), values);
    await save("venueSite:saveInduction", { inductionId, ...toSend(values) }).catch(didItLand(isSaved));
    return values;
  }

  async function add(): Promise<string> {
    const values = form.toSave();
    const added = await additions.add(values, () => save("venueSite:saveInduction", toAdd(values)), known);
    if (!added.entry) return added.answer;
    if (!isSameValue(added.sent, values)) await change(added.entry._id);
    return added.entry._id;
  }

  return {
    ...form,
    certificate,
    savedId,
    /** Something was changed since the last save. */
    isChanged: form.changed.some((name) => !isSameValue(form.values[name], saved?.[name])),
    /** Gives the certificate's id. Throws when it can't be saved. */
    async store(): Promise<string> {
      checkNamed(form.values);
      const id = savedId ?? (await add());
      if (savedId) await change(savedId);
      setSavedId(id);
      setSaved(form.values);
      return id;
    },
  };
}

/** Whether a certificate is what the form would make of it. */
const isAs = (certificate: Certificate | undefined, values: CertificateValues): boolean =>
  !!certificate && isSameValue(toSend(valuesOf(certificate)), toSend(values));
