/*
 * Lists pictures filed on a job, puts one of them among the job's own files, and searches the
 * pictures of all jobs and products. A linked photo keeps the id it was filed under, and that
 * shared id is how the other calls know it has been taken. The search joins each file to its job
 * or product before matching, so a query can find a picture by what it belongs to.
 */
import type { StoredFile } from "../../../src/records/files";
import { PICTURE_GROUPS, type PictureGroup } from "../../../src/records/picture-search";
import { jobCode } from "../../../src/records/status-words";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { codeParts, withoutLetters } from "../entities/jobs";
import { entities } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { mayOpen } from "../orgs/roles";
import { products } from "../products/tables";
import { asStored } from "./line-files";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** Photos that came by e-mail, and the search for pictures of the whole business. */
export const photoCalls = {
  "artworkFiles:emailPhotos": ({ jobId }, visit) => ({
    photos: visit
      .list(filedFiles, { filedOn: jobId })
      .filter((file) => isPicture(file) && !visit.see(storedFiles, file._id))
      .map(({ _id, name, mimeType }) => ({ _id, name, mimeType })),
  }),

  "artworkFiles:link": ({ role, entityId, fileId }, visit) => {
    const { name, mimeType } = visit.get(filedFiles, fileId);
    const job = visit.get(entities, entityId);
    // Looks for the id among all stored files, so a photo linked to one job can't be linked to
    // another either.
    if (visit.see(storedFiles, fileId)) throw new Refusal(409, "That photo is on the job already.");
    const uploadedBy = `user:${visit.staff._id}`;
    const kept: KeptFile = { _id: fileId, name, mimeType, role, entityId, uploadedBy, createdAt: visit.now };
    visit.change({ entityId: job._id, summary: `Added ${name}`, kind: "files" }, ({ add }) =>
      add(storedFiles, { ...kept, hasBytes: true }),
    );
  },

  "artworkFiles:searchImages": ({ query = "", group, limit }, visit) => {
    if (!mayOpen(visit.role, "gallery")) throw new Refusal(403, "Ask the office for pictures of other jobs.");
    // The group is left out of this chain on purpose: the counts below need the matches of every
    // group. Files whose role has no group drop out at the start, and those without a date sort
    // last.
    const found = visit
      .list(storedFiles)
      .filter((file) => groupOf(file) && isPicture(file))
      .map((file) => pictureOf(file, visit))
      // Those of a deleted job are kept, since the job may come back.
      .filter(({ job, product }) => job || product)
      .filter(({ name, description, job, product, customer }) =>
        matches(withoutLetters(query), name, description, job?.code, job?.name, product?.name, customer),
      )
      .sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0));
    const ofGroup = (wanted: PictureGroup) => found.filter((photo) => groupOf(photo) === wanted);
    const asked = group ? ofGroup(group) : found;
    // `total` and `more` follow the group asked for, `counts` doesn't. With 12 artwork and 5
    // product matches, asking for products with a limit of 3 gives 3 photos, a total of 5, `more`
    // true, and still 12 for artwork. The customer's name was there for matching and is taken out.
    return {
      photos: asked.slice(0, limit).map(({ customer: _searchedOnly, ...photo }) => photo),
      counts: Object.fromEntries(PICTURE_GROUPS.map((key) => [key, ofGroup(key).length])),
      total: asked.length,
      more: asked.length > limit,
    };
  },
} satisfies Partial<Answers<typeof artworkFilesCalls>>;

/**
 * Goes by the name's ending, not the stored type. PDFs have previews elsewhere but don't count as
 * pictures here.
 */
const isPicture = ({ name }: Pick<StoredFile, "name">) => /\.(jpe?g|png|heic|webp)$/i.test(name);

/**
 * Both artwork roles share one group. Any other role has to be the name of a group itself, or the
 * result is undefined and the search passes over the file.
 */
function groupOf({ role }: StoredFile): PictureGroup | undefined {
  if (role === "source_artwork" || role === "print_file") return "artwork";
  return role === "product_picture" ? "product" : PICTURE_GROUPS.find((group) => group === role);
}

/** A picture as the search gives it, with what it belongs to. */
function pictureOf(file: KeptFile, { see }: Visit): StoredFile & { customer?: string } {
  // `entityId` may be the id of a job or of a product, so both tables are tried and a miss in
  // either is fine. If both miss, the search drops the picture.
  const job = see(entities, file.entityId);
  const product = see(products, file.entityId);
  return {
    ...asStored(file),
    job: job && { _id: job._id, code: jobCode(codeParts(job)), name: job.name },
    product: product && { _id: product._id, name: product.name },
    customer: job?.parentId && see(entities, job.parentId)?.name,
  };
}
