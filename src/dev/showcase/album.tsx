export { AlbumSheet as default } from '../albumSheet';
