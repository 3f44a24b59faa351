export { GiftLink as default } from '@/social/gifts/GiftLink';
