import { useState } from "react";
import { upToDate } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { Certificate } from "@/records/certificates";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import { type CertificateValues, checkNamed, toSend, valuesOf } from "./certificate-values";
import { readMyCertificates, useMyCertificates } from "./use-my-certificates";

/** The form of a certificate. A new one can be saved while the form stays open; from then on it is that one's form. */
export function useSaveCertificate(opened?: Certificate) {
  const [savedId, setSavedId] = useState(opened?._id);
  const mine = useMyCertificates();
  const certificate = mine.data?.find(({ _id }) => _id === savedId) ?? opened;
  const form = useRecordForm(() => valuesOf(certificate), certificate);
  const [saved, setSaved] = useState<CertificateValues>();
  const saveCertificate = useSaveRecord(form, {
    id: savedId,
    shown: upToDate(mine),
    read: readMyCertificates,
    valuesOf,
    toSend,
    save: (members, inductionId) => save("venueSite:saveInduction", { inductionId, ...members }),
    // A new one may have got its end from its venue.
    isFrom: (entry, sent) => isSameValue(toSend(valuesOf(entry)), toSend({ expiresOn: entry.expiresOn, ...sent })),
  });

  return {
    ...form,
    certificate,
    savedId,
    /** Something was changed since the last save. */
    isChanged: form.changed.some((name) => !isSameValue(form.values[name], saved?.[name])),
    /** Gives the certificate's id; false when it isn't to be saved. Throws when it can't be. */
    async store(): Promise<string | false> {
      checkNamed(form.values);
      const stored = await saveCertificate();
      if (!stored) return false;
      const id = stored.id ?? stored.answer;
      setSavedId(id);
      setSaved(form.values);
      return id;
    },
  };
}
