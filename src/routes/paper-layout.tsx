export { PaperLayout as default } from "@/money-paperwork/paper-layout/paper-layout";
