import {Refusal} from '../refusal';
import {articles} from '../pages/articles';
import {layout} from '../pages/layout';
import {page, type Routes} from '../routing';

export const pages: Routes = {
  'GET /pages/:name': ({params}) => {
    const article = articles[params.name!];
    if (!article) throw new Refusal(404, 'core.404', 'No such page');
    return page(layout(article.title, article.text));
  },
};
