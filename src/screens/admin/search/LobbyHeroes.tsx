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

const heroes = {referAFriend: 'referAFriend', deposit: 'deposit'};
type Hero = keyof typeof heroes;

/** One path begins without a slash, and is joined to the host as it is. */
const defaultPaths = Product.select<Record<Hero, string>>({
  default: {
    referAFriend: '/lobbyHeroes/referAFriend.png',
    deposit: '/lobbyHeroes/riskFreeHero.png',
  },
  sports_tessel: {
    referAFriend: 'tesselLobbyHeroes/referAFriendv1.png',
    deposit: '/tesselLobbyHeroes/noSweatEntry.png',
  },
});

/** Gives a hero of the lobby another picture. */
export function LobbyHeroes() {
  const [hero, setHero] = useState<Hero>('referAFriend');
  const [path, setPath] = useState('');
  const {updateConfig, isLoading} = useUpdateConfig();

  const choose = (chosen: Hero) => {
    setPath('');
    setHero(chosen);
  };
  const submit = () => {
    void updateConfig({newConfig: {heroes: {[hero]: path.trim()}}});
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <FormFields isLocked={isLoading} style={styles.form}>
          <SearchField kinds={heroes} kind={hero} onKindChange={choose} text={path} onTextChange={setPath} />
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
