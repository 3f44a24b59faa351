export { ReportSheet as default } from '../reportSheet';
