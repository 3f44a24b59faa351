export { ShowcaseIndex as default } from '../ShowcaseIndex';
