export { TitledSheet as TravelSheet } from '@app/components/kit/TitledSheet';
