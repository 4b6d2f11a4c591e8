import type { LoginField } from '@meridane/core/config/records';
import { translateComputed } from '@meridane/core/i18n/translate';
import type { Credentials } from '@meridane/core/session/chooseLogin';
import { useState } from 'react';
import { View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ErrorStrip } from '../chrome/ErrorStrip';
import { ExtDataDateField } from './ExtDataDateField';
import { LoginButton } from './LoginButton';
import { PlainField } from './PlainField';

type Fields = Readonly<Record<string, string>>;

interface ExtDataFieldProps {
  readonly field: LoginField;
  readonly value?: string;
  readonly onChange: (value: string) => void;
}

function ExtDataField({ field: { name, fieldType }, value = '', onChange }: ExtDataFieldProps) {
  const label = translateComputed(`global-user:${name}`);
  if (fieldType === 'date') return <ExtDataDateField label={label} onChange={onChange} />;
  if (fieldType !== 'string') return null;
  return (
    <PlainField
      testID={`login.extdata.authentication.${name}.input`}
      placeholder={label}
      value={value}
      onChangeText={onChange}
      returnKeyType="next"
    />
  );
}

interface ExtDataLoginFormProps {
  readonly validateFields?: readonly LoginField[];
  readonly isRefused: boolean;
  readonly loading: boolean;
  readonly extDataLogin: (typed: Pick<Credentials, 'identifier' | 'fields'>) => void;
}

/** People prove who they are by what the organisation knows of them. */
export function ExtDataLoginForm({
  validateFields = [],
  isRefused,
  loading,
  extDataLogin,
}: ExtDataLoginFormProps) {
  const t = useTranslation();
  const [identifier, setIdentifier] = useState<string>();
  const [fields, setFields] = useState<Fields>();
  return (
    <View testID="login.extdata.authentication.view">
      <PlainField
        testID="login.extdata.authentication.login.input"
        placeholder={t('global-user:loginExtDataFieldName')}
        value={identifier ?? ''}
        onChangeText={setIdentifier}
        returnKeyType="next"
      />
      {validateFields.map((field) => (
        <ExtDataField
          key={field.name}
          field={field}
          value={fields?.[field.name]}
          onChange={(value) => setFields((others) => ({ ...others, [field.name]: value }))}
        />
      ))}
      {isRefused && (
        <ErrorStrip
          testID="login.extdata.authentication.error.invalidpassword.view"
          text={t('global-user:login.loginInvalid')}
        />
      )}
      <LoginButton loading={loading} onPress={() => extDataLogin({ identifier, fields })} />
    </View>
  );
}
