/*
 * Holds a short fixed list of products and turns it into stored ones on request. Each entry says
 * directly what a line takes from it, with no flow of steps. Materials that several products share
 * are made once, when the module loads, and spread into their entries beside the size and sides.
 */
import { madeOf } from "../material-types/sample";
import type { StoredProduct } from "./rows";

type Sample = Pick<StoredProduct, "name" | "description" | "price" | "folder"> & {
  key: string;
  makes: StoredProduct["makes"];
  revision?: number;
};

const whiteAcm = madeOf("acm", { thickness: "3", colour: "White" });
const corflute = madeOf("corflute", { thickness: "5" });

/**
 * The keys must differ, as the ids are built from them: "a-frame" becomes "product-a-frame".
 */
const PRODUCTS: Sample[] = [
  {
    key: "fascia",
    name: "Shopfront fascia",
    description: "Folded panel with hidden fixings",
    price: 1480,
    makes: { width_mm: 4200, height_mm: 600, sided: "single", ...whiteAcm },
  },
  {
    key: "a-frame",
    name: "A-frame",
    description: "Steel stand with two panels that slide out",
    price: 165,
    makes: { width_mm: 600, height_mm: 900, sided: "double", ...corflute },
    revision: 2,
  },
  {
    key: "banner",
    name: "Banner, 3 m",
    description: "Hemmed, with eyelets all round",
    price: 210,
    makes: { width_mm: 3000, height_mm: 1000, sided: "single", ...madeOf("banner") },
  },
  {
    key: "real-estate",
    name: "Lease board",
    folder: "Real estate",
    price: 38,
    makes: { width_mm: 600, height_mm: 450, sided: "double", ...corflute },
  },
  {
    key: "wayfinding",
    name: "Wayfinding sign",
    price: 96,
    makes: { width_mm: 450, height_mm: 300, sided: "single", ...whiteAcm },
  },
  {
    key: "pull-up",
    name: "Pull-up banner",
    description: "With its stand and a bag",
    folder: "Events",
    price: 240,
    makes: { width_mm: 850, height_mm: 2000, sided: "single", ...madeOf("banner") },
  },
  {
    key: "hoarding",
    name: "Hoarding panel for building sites, with the council's notice and a place for the permit",
    price: 180,
    makes: { width_mm: 2400, height_mm: 1200, sided: "single", ...whiteAcm },
  },
  { key: "menu-board", name: "Menu board", description: "Priced as it comes", makes: {} },
];

/**
 * The order of the spread matters: revision 1 is only a default, so the A-frame keeps its 2. The
 * key goes into the id and isn't stored itself. Each call gives new products, but their makes
 * objects are the same ones every time.
 */
export const sampleProducts = (): StoredProduct[] =>
  PRODUCTS.map(({ key, ...product }) => ({ revision: 1, ...product, _id: `product-${key}` }));
