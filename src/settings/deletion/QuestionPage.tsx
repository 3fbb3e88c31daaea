import {Field, Form} from 'react-final-form'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {required} from '@/Component/fields/validators'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, typography} from '@/Component/tokens'
import {RadioControl} from './RadioControl'
import type {RadioAnswer, RadioOption} from './RadioControl'

interface QuestionPageProps {
  title: Displayable
  options: readonly RadioOption[]
  nextLabel: Displayable
  onAnswer: (answer: RadioAnswer) => void
  onBack: () => void
  testID: string
}

/** One question on the way to deleting the account. It has to be answered to continue. */
export const QuestionPage = ({title, options, nextLabel, onAnswer, onBack, testID}: QuestionPageProps) => (
  <KeyboardAvoidingView style={styles.screen}>
    <Header leftIconButtonType={{type: 'back', onPress: onBack}} />
    <Form<{answer: RadioAnswer}> onSubmit={({answer}) => onAnswer(answer)} subscription={{hasValidationErrors: true}}>
      {({handleSubmit, hasValidationErrors}) => (
        <>
          <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled" style={styles.form}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            <Field<RadioAnswer> name="answer" validate={required}>
              {field => <RadioControl {...field} options={options} testID={testID} />}
            </Field>
          </ScrollView>
          <FooterButtonWrapper>
            <Button
              color="appColor"
              disabled={hasValidationErrors}
              label={nextLabel}
              onPress={() => void handleSubmit()}
            />
          </FooterButtonWrapper>
        </>
      )}
    </Form>
  </KeyboardAvoidingView>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  form: {flex: 1},
  content: {padding: 16},
  title: {...typography.Title2, marginBottom: 24},
})
