export { StudySheet as default } from '../studySheet';
