import { ValueLine } from '@app/components/form';
import { DividerLine, PickerField, SwitchRow } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { look } from './look';
import {
  appointmentNamed,
  type CardForm,
  isUnderTitleRule,
  professionNamed,
  projectChosen,
  projectOf,
  roleOf,
  type TitleChoices,
} from './titles';

interface CardTitleSectionsProps {
  card: CardForm;
  /** Absent: they are still asked for. */
  choices?: TitleChoices;
  onChange: (changed: Partial<CardForm>) => void;
}

/** The titles that the card bears, each in the words that the group prescribes. */
export function CardTitleSections({ card, choices, onChange }: CardTitleSectionsProps) {
  if (!choices) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator color={color.textSecondary} />
        <Text style={styles.waitingText}>正在加载</Text>
      </View>
    );
  }
  const { appointTitles, projects, projectGroupTitles } = choices;
  return (
    <>
      <ProfessionalTitle card={card} choices={choices} onChange={onChange} />
      {appointTitles.length > 0 && (
        <Section
          title="任免/任命类称谓"
          isOn={card.isOpenAppointTitle}
          onSwitch={(isOpenAppointTitle) => onChange({ isOpenAppointTitle })}
          wording={card.appoint_OutName}
        >
          <Radios
            options={appointTitles}
            chosen={card.appoint_Name}
            onChoose={(title) => onChange(appointmentNamed(title))}
          />
        </Section>
      )}
      {projects.length > 0 && (
        <Section
          title="项目称谓"
          isOn={card.isOpenProjectTitle}
          onSwitch={(isOpenProjectTitle) => onChange({ isOpenProjectTitle })}
          wording={card.project_OutName}
        >
          <ProjectPickers card={card} choices={choices} onChange={onChange} />
        </Section>
      )}
      {projectGroupTitles.length > 0 && (
        <Section
          title="项目群称谓"
          isOn={card.isOpenProjectGroupTitle}
          onSwitch={(isOpenProjectGroupTitle) => onChange({ isOpenProjectGroupTitle })}
          wording={card.projectFlockName}
        >
          <Radios
            options={projectGroupTitles}
            chosen={card.projectFlockName}
            onChoose={(projectFlockName) => onChange({ projectFlockName })}
          />
        </Section>
      )}
    </>
  );
}

interface SectionProps {
  title: string;
  isOn: boolean;
  onSwitch: (isOn: boolean) => void;
  /** What the card says; absent where it is typed. */
  wording?: string;
  isFirst?: boolean;
  children: ReactNode;
}

function Section({ title, isOn, onSwitch, wording, isFirst, children }: SectionProps) {
  return (
    <View>
      {!isFirst && <DividerLine style={styles.line} />}
      <SwitchRow title={title} checked={isOn} onCallBack={onSwitch} />
      {isOn && (
        <>
          {children}
          {wording !== undefined && <Text style={styles.wording}>{`规定对外称谓：${wording}`}</Text>}
        </>
      )}
    </View>
  );
}

interface PartProps extends CardTitleSectionsProps {
  choices: TitleChoices;
}

/** From the list of the HR service where the rule asks for it, else as the user writes it. */
function ProfessionalTitle({ card, choices: { professionalTitles }, onChange }: PartProps) {
  const isRuled = isUnderTitleRule(card);
  const isKnown = professionalTitles.length > 0;
  const turn = (isOpenProfessionalTitles: boolean) => {
    if (!isRuled || isKnown) return onChange({ isOpenProfessionalTitles });
    services.utils.showMessage('请联系客服咨询专业技术职务级别!');
    onChange({ isOpenProfessionalTitles: false });
  };
  return (
    <Section
      isFirst
      title="专业技术职务称谓"
      isOn={card.isOpenProfessionalTitles}
      onSwitch={turn}
      wording={isRuled && isKnown ? (card.profession_OutName ?? '') : undefined}
    >
      {isRuled && isKnown ? (
        <Radios
          options={professionalTitles}
          chosen={card.profession_Name}
          onChoose={(title) => onChange(professionNamed(card, title))}
        />
      ) : (
        <TextInput
          aria-label="专业技术职务称谓"
          style={styles.input}
          placeholder="请填写"
          placeholderTextColor={color.colorPlaceholder}
          value={card.profession_OutName ?? ''}
          onChangeText={(profession_OutName) => onChange({ profession_OutName })}
        />
      )}
    </Section>
  );
}

function ProjectPickers({ card, choices: { projects }, onChange }: PartProps) {
  const project = projectOf(projects, card);
  const pickers = [
    { label: '项目名称', field: 'project_Name', options: projects.map(({ name }) => name) },
    { label: '项目角色', field: 'project_Role', options: project?.list.map(({ value }) => value) },
    {
      label: '项目称谓',
      field: 'project_Rank',
      options: roleOf(project, card)?.children.map(({ value }) => value),
    },
  ] as const;
  return pickers.map(({ label, field, options = [] }) => (
    <PickerField
      key={field}
      title={label}
      cols={1}
      data={options.map((option) => ({ label: option, value: option }))}
      value={[card[field] ?? '']}
      onOk={([chosen]) =>
        chosen !== undefined && onChange(projectChosen(card, projects, { [field]: String(chosen) }))
      }
    >
      <ValueLine {...look} hasArrow label={label} text={card[field]} />
    </PickerField>
  ));
}

interface RadiosProps {
  options: readonly string[];
  chosen?: string;
  onChoose: (option: string) => void;
}

const Radios = ({ options, chosen, onChoose }: RadiosProps) => (
  <View role="radiogroup" style={styles.radios}>
    {options.map((option) => (
      <TouchableOpacity
        key={option}
        role="radio"
        aria-checked={option === chosen}
        style={styles.radio}
        onPress={() => onChoose(option)}
      >
        <Image
          source={(option === chosen ? Images.radioSelected_icon : Images.radioUnSelected_icon).source}
          style={styles.mark}
        />
        <Text style={styles.option}>{option}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  waiting: { minHeight: 88, alignItems: 'center', justifyContent: 'center', gap: 8 },
  waitingText: { fontSize: 13, color: color.textSecondary },
  line: { marginHorizontal: 16 },
  wording: {
    paddingHorizontal: 16,
    paddingTop: 4,
    paddingBottom: 14,
    fontSize: 13,
    lineHeight: 20,
    color: color.textSecondary,
  },
  input: {
    marginHorizontal: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
    height: 40,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    fontSize: 14,
    color: color.textPrimary,
  },
  radios: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 44, paddingHorizontal: 16 },
  radio: { minHeight: 40, maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  mark: { width: 24, height: 24, marginRight: 6, resizeMode: 'contain' },
  option: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
