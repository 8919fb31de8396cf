import {runOnAppStart} from './nativeCode';

const library = 'com.facebook.react.modules.network';
const seconds = 'java.util.concurrent.TimeUnit.SECONDS';

/**
 * Detects broken connections. After a device leaves a Wi-Fi network, OkHttp would otherwise keep using the old
 * connection for 15 minutes. Without a connect timeout, it would never try a server's second IP address.
 */
const detectBrokenConnections = `    ${library}.OkHttpClientProvider.setOkHttpClientFactory(
      ${library}.OkHttpClientFactory {
        ${library}.OkHttpClientProvider.createClientBuilder()
          .connectTimeout(10, ${seconds})
          .pingInterval(15, ${seconds})
          .build()
      }
    )`;

/**
 * Prevents OkHttp from sending a payment twice. If a connection breaks, OkHttp repeats the request, unless its body is
 * marked with `isOneShot`.
 *
 * Also adds a cache for the backend's responses. Images have their own cache.
 */
const sendBodiesOnce = `    val responseCache = okhttp3.Cache(java.io.File(cacheDir, "http-cache"), 10L * 1024 * 1024)
    ${library}.NetworkingModule.setCustomClientBuilder(
      ${library}.CustomClientBuilder { client ->
        client.cache(responseCache)
        client.addInterceptor { chain ->
          val request = chain.request()
          val bodyToSendOnce = request.body?.let { body ->
            object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }
          }
          chain.proceed(request.newBuilder().method(request.method, bodyToSendOnce).build())
        }
      }
    )`;

export default runOnAppStart('network', `${detectBrokenConnections}\n${sendBodiesOnce}`);
