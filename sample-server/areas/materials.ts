/*
 * Answers the request for material options with a fixed list that doesn't read the material
 * tables, so a change to the sample materials doesn't show up here, and the keys differ too:
 * "acm-3" against "acm".
 */
import type { materialsCalls } from "../../src/server-calls/materials";
import type { Answers } from "../engine/answers";

export const materialsAnswers: Answers<typeof materialsCalls> = {
  "materials:options": () => [
    { key: "acm-3", name: "ACM 3mm", nickname: "Alupanel", family: "Boards" },
    { key: "corflute-5", name: "Corflute 5mm", family: "Boards" },
    { key: "foam-pvc-5", name: "Foam PVC 5mm", nickname: "Forex", family: "Boards" },
    { key: "vinyl-cast", name: "Cast vinyl", family: "Vinyls" },
    { key: "vinyl-frosted", name: "Frosted vinyl", nickname: "Etched glass", family: "Vinyls" },
    { key: "banner-510", name: "Banner 510gsm", family: "Fabrics" },
    { key: "mesh", name: "Banner mesh", family: "Fabrics" },
  ],
};
