export { Showroom as default } from '../Showroom';
