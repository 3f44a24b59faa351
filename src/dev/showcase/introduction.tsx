export { IntroductionSheet as default } from '../introductionSheet';
