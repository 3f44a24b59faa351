import { getMockContext } from 'expo-router/testing-library';
import { LeadHome } from '@/foundation/ui/LeadTo';

export const routes = getMockContext('src/routes');

/**
 * All routes that show a screen, with their parameters in brackets. New routes are included
 * automatically.
 */
export const addresses = (): string[] =>
  routes
    .keys()
    .filter((file) => !/\/[_+]/.test(file) && routes(file).default !== LeadHome)
    .map((file) => file.replace(/^\.|\.tsx$/g, '').replace(/\/\([^)]*\)|(?<=\/)index$/g, ''));
