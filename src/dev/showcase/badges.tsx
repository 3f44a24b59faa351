export { BadgeSheet as default } from '../badgeSheet';
