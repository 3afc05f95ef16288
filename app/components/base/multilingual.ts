import { host } from '@app/services/native/host';

/** Looks texts up by their key in the translations that the pages hand over. */
export const multilingual = {
  get locale() {
    return host.AppDeviceInfo?.DeviceLocale ?? '';
  },
  fallbacks: true,
  translations: {} as Record<string, any>,
  t(key: string): string {
    const { locale, translations } = multilingual;
    const language = locale.split(/[-_]/)[0];
    return translations[locale]?.[key] ?? translations[language]?.[key] ?? translations[key] ?? key;
  },
};
