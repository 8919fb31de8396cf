/*
 * Serves articles as HTML pages: the name in the path is the article's key, and an unknown name
 * gives a 404.
 */
import {ApiError} from '../apiError';
import {articles} from '../pages/articles';
import {createHtmlPage} from '../pages/createHtmlPage';
import {createHtmlResponse, type Routes} from '../routing';

export const pages: Routes = {
  'GET /pages/:name': ({params}) => {
    const article = articles[params.name!];
    if (!article) throw new ApiError(404, 'core.404', 'No such page');
    return createHtmlResponse(createHtmlPage(article.title, article.text));
  },
};
