/*
 * Lets an operator choose one of two lobby heroes, enter an image path, preview it and save it to
 * the remote configuration. The chosen hero and the typed path are local state that drives the
 * field, the preview and the request. While `useUpdateConfig` is saving, the form is locked and
 * the submit button is disabled.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {ImageWrapper, PrimaryButton} from '@/components';
import {Product} from '@/constants/edition';
import {ImageType} from '@/constants/schema';
import {adminDashboardOptions} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {scaledWidth, wp} from '@/theme';

import {styles} from './search.styles';
import {SearchField} from './SearchField';
import {useUpdateConfig} from './useUpdateConfig';

/**
 * The keys are also the field names in the saved `heroes` object and in `defaultPaths`, so
 * renaming one changes what is sent.
 */
const heroLabels = {referAFriend: 'referAFriend', deposit: 'deposit'};
type Hero = keyof typeof heroLabels;

/** Images to preview while the text field is empty. */
const defaultPaths = Product.select<Record<Hero, `/${string}`>>({
  default: {
    referAFriend: '/lobbyHeroes/referAFriend.png',
    deposit: '/lobbyHeroes/riskFreeHero.png',
  },
  sports_tessel: {
    referAFriend: '/tesselLobbyHeroes/referAFriendv1.png',
    deposit: '/tesselLobbyHeroes/noSweatEntry.png',
  },
});

/** Lets operators replace the lobby's hero images. */
export function LobbyHeroes() {
  const [hero, setHero] = useState<Hero>('referAFriend');
  const [path, setPath] = useState('');
  const {updateConfig, isLoading} = useUpdateConfig();

  const selectHero = (newHero: Hero) => {
    // Clears the path so that text typed for one hero can't be submitted for the other. The
    // preview then falls back to the new hero's default image.
    setPath('');
    setHero(newHero);
  };
  const submit = () => {
    // Sends only the selected hero. With `deposit` selected and ` /a.png ` typed, the change is
    // `{heroes: {deposit: '/a.png'}}`.
    void updateConfig({newConfig: {heroes: {[hero]: path.trim()}}});
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <FormFields isLocked={isLoading} style={styles.form}>
          <SearchField
            options={heroLabels}
            selectedOption={hero}
            onSelectOption={selectHero}
            text={path}
            onTextChange={setPath}
          />
          <View style={styles.preview}>
            <ImageWrapper
              path={path || defaultPaths[hero]}
              type={ImageType.image}
              width={wp(80)}
              height={scaledWidth(163)}
            />
          </View>
          <PrimaryButton text="SUBMIT HERO" disabled={isLoading} onPress={submit} style={styles.submit} />
        </FormFields>
      </FormPage>
    </View>
  );
}
LobbyHeroes.options = adminDashboardOptions({title: 'Lobby Heroes'});
