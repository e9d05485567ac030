export { TemplateStart as default } from "@/catalogue/templates/template-start";
