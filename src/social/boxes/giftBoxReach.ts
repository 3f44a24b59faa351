import { reveal } from '@/tokens/reveal';
import { invite } from '@/tokens/screens';

const { side, lidOverhang, bow } = invite.box;
const turn = (reveal.inviteGift.nudgeDeg * Math.PI) / 180;
const half = side / 2;
const edge = half * Math.cos(turn);

/** The highest points of a rotated box: its bow, and the corner of its lid. */
const bowTop = edge + (bow / 2) * Math.sin(turn) + bow / 2;
const lidCorner = edge + (half + lidOverhang) * Math.sin(turn);

/** How far a rotating box extends above its square, in points. */
export const GIFT_BOX_REACH = Math.ceil(Math.max(bowTop, lidCorner) - half);
