/*
 * Keeps the certificates of staff and the photos that go with them, and tells who is inducted at a
 * venue. Holders alone change theirs: each write to an existing certificate or its files passes
 * through ownCertificate first. Reading is wider, as owners and admins may see those of others. A
 * photo comes in two steps, announced with its certificate's id and then kept by
 * keepCertificateFile under that id.
 */
import { addMonths } from "date-fns/addMonths";
import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import { CERTIFICATE_KINDS, type Certificate } from "../../../src/records/certificates";
import type { InductedPerson } from "../../../src/records/job-site-check";
import type { Day } from "../../../src/records/time";
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import type { AnnouncedFile } from "../../engine/uploads";
import { entities } from "../entities/tables";
import { staff } from "../orgs/staff";
import type { StoredCertificate, StoredCertificateFile } from "./rows";
import { sampleCertificateFiles, sampleCertificates } from "./sample-certificates";
import { siteOf } from "./sites";

export const certificates = table<StoredCertificate>("certificate", sampleCertificates);

/** A card's photo is for whoever holds it, the owners and the admins. */
export const certificateFiles = table<StoredCertificateFile>(
  "certificate-file",
  sampleCertificateFiles,
  (file, { _id, role }) => (file.userId === _id || role.owner || role.admin ? file : undefined),
);

const todayOf = ({ now }: Visit) => format(now, "yyyy-MM-dd") as Day;

/**
 * Days written as yyyy-MM-dd sort as text in the order of time. The last day itself still counts,
 * and without an end a certificate stays current.
 */
const isCurrent = ({ expiresOn }: StoredCertificate, visit: Visit) => !expiresOn || expiresOn >= todayOf(visit);

function asSent(certificate: StoredCertificate, visit: Visit): Certificate {
  // The holder's id isn't sent on. Without a venue the lookup gets an empty id, and the name falls
  // back from its own to the venue's to the label of its kind.
  const { userId: _userId, venueId = "", ...kept } = certificate;
  const place = visit.see(entities, venueId);
  const venue = place ? { _id: place._id, name: place.name } : undefined;
  const kindLabel = CERTIFICATE_KINDS.find(({ key }) => key === kept.kind)?.label ?? "Certificate";
  return {
    ...kept,
    kindLabel,
    venue,
    name: kept.name ?? venue?.name ?? kindLabel,
    current: isCurrent(certificate, visit),
    files: visit
      .list(certificateFiles, { certificateId: kept._id })
      .map(({ _id, name, mimeType }) => ({ _id, name, mimeType })),
  };
}

/**
 * No end counts as the farthest day, so that such a certificate wins over any dated one.
 */
const lastDay = ({ expiresOn = "9999-12-31" as Day }: StoredCertificate): Day => expiresOn;

/** Everybody who has done the induction of a venue, with the one of theirs that holds longest. */
export const inductedAt = (venueId: string, visit: Visit): InductedPerson[] =>
  visit.list(staff).flatMap(({ _id: userId, name }) => {
    const theirs = visit.list(certificates, { kind: "induction", venueId, userId });
    // Latest end first. A lapsed one is still told of, with current false, if there is no better;
    // whoever has none drops out through the empty list below.
    const [best] = theirs.sort((one, other) => lastDay(other).localeCompare(lastDay(one)));
    return best ? { name, current: isCurrent(best, visit), expiresOn: best.expiresOn } : [];
  });

export function takeOffCertificate(fileId: string, visit: Visit): void {
  const { name, certificateId } = visit.get(certificateFiles, fileId);
  // Called for its refusal, which has to come before the change. The file itself only leads to the
  // certificate.
  ownCertificate(certificateId, visit);
  visit.change({ summary: `Took ${name} off a certificate` }, ({ remove }) => remove(certificateFiles, fileId));
}

function ownCertificate(certificateId: string, visit: Visit): StoredCertificate {
  const certificate = visit.get(certificates, certificateId);
  // Owners and admins are refused here as well, unless the certificate is their own.
  if (certificate.userId !== visit.staff._id) throw new Refusal(403, "That is somebody else's certificate.");
  return certificate;
}

/** The day on which a new induction runs out, by how long they last at the venue. */
function usualEnd(venueId: string | null, doneOn: Day | null, visit: Visit): Day | undefined {
  const months = siteOf(venueId ?? undefined, visit).induction?.valid_months;
  // With 12 months, 2025-03-10 gives 2026-03-10. A day that the target month lacks becomes its
  // last one: a month after 2025-01-31 is 2025-02-28. Without a term or a day there is no end.
  return months && doneOn ? (format(addMonths(parseISO(doneOn), months), "yyyy-MM-dd") as Day) : undefined;
}

/** Keeps a photo with the certificate that it was announced for. */
export function keepCertificateFile(
  fileId: string,
  { name, mimeType, certificateId = "" }: AnnouncedFile,
  visit: Visit,
) {
  // The holder's id is copied onto the file because the table of files decides by it who may see a
  // photo.
  const { userId } = ownCertificate(certificateId, visit);
  visit.change({ summary: `Added ${name} to a certificate` }, ({ add }) =>
    add(certificateFiles, { _id: fileId, certificateId, userId, name, mimeType }),
  );
}

export const certificateAnswers = {
  "venueSite:inductions": ({ userId }, visit) => {
    const { owner, admin } = visit.role;
    if (userId !== visit.staff._id && !owner && !admin)
      throw new Refusal(403, "Only they, the owners and the admins see these.");
    return visit.list(certificates, { userId }).map((certificate) => asSent(certificate, visit));
  },

  "venueSite:saveInduction": ({ inductionId, name, ...members }, visit) => {
    if (inductionId) ownCertificate(inductionId, visit);
    // The usual end steps in only where expiresOn is undefined; a null is passed on as it is.
    const { venueId, doneOn, expiresOn = usualEnd(venueId, doneOn, visit) } = members;
    // The holder is set last and from the visit, so nothing in the call can put a certificate in
    // another's name.
    const certificate = { ...filled({ ...members, expiresOn }), name, userId: visit.staff._id };
    const summary = inductionId ? "Changed a certificate" : "Added a certificate";
    return visit.change({ summary }, ({ add, patch }) =>
      inductionId ? patch(certificates, inductionId, certificate)._id : add(certificates, certificate)._id,
    );
  },

  "venueSite:removeInduction": ({ inductionId }, visit) => {
    ownCertificate(inductionId, visit);
    visit.change({ summary: "Removed a certificate" }, ({ list, remove }) => {
      // The files go in the same change as their certificate, so that none is left pointing at one
      // that is gone.
      for (const { _id } of list(certificateFiles, { certificateId: inductionId })) remove(certificateFiles, _id);
      remove(certificates, inductionId);
    });
  },

  "venueSite:removeCertificateFile": ({ fileId }, visit) => takeOffCertificate(fileId, visit),

  "venueSite:certificateUploadIntent": ({ inductionId, size, name, mimeType }, visit) => {
    // Ownership is checked before anything is announced, and again when the photo is kept.
    ownCertificate(inductionId, visit);
    return visit.uploads.announce({ name, mimeType, certificateId: inductionId }, size, visit.origin);
  },
} satisfies Partial<Answers<typeof venueSiteCalls>>;
