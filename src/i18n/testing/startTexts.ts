import { en } from '../en';
import { ru } from '../ru';

export const startTexts = { en, ru };
