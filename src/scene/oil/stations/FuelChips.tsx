import { Chips, type ChipsProps } from '@/components/Chips';
import { t } from '@/i18n/I18nManager';
import { oilsData } from '@/scene/oil/fuels';

/** One choice among all fuels, in their groups. */
export const FuelChips = (choice: Pick<ChipsProps<string>, 'selected' | 'onSelect'>) =>
  oilsData.map(({ typeName, fuels }) => (
    <Chips<string>
      key={typeName}
      title={t(typeName)}
      chips={fuels.map((name) => ({ title: name, value: name }))}
      {...choice}
    />
  ));
