export { InviteSheet as default } from '../inviteSheet';
