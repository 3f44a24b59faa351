export { GiftLink as default } from '@/social/CodeLink';
