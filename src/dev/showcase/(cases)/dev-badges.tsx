export { DevBadgesShowcase as default } from '../../showcases/DevBadgesShowcase';
