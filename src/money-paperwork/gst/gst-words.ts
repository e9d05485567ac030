/** The words around amounts of money. The short ones stand right after an amount. */
interface GstWords {
  subtotal: string;
  total: string;
  withGst: string;
  incGst: string;
  plusGst: string;
  exGst: string;
  invoice: string;
}

const WITH_GST: GstWords = {
  subtotal: "Subtotal (ex GST)",
  total: "Total (inc GST)",
  withGst: " with GST",
  incGst: " inc GST",
  plusGst: " + GST",
  exGst: " ex GST",
  invoice: "Tax invoice",
};

const WITHOUT_GST: GstWords = {
  subtotal: "Subtotal",
  total: "Total",
  withGst: "",
  incGst: "",
  plusGst: "",
  exGst: "",
  invoice: "Invoice",
};

export const gstWords = (adds: boolean): GstWords => (adds ? WITH_GST : WITHOUT_GST);
