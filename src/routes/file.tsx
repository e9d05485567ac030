export { FileView as default } from "@/artwork-files/file-view/file-view";
