export { Plan as default } from "@/money-paperwork/plan/plan";
