package com.zovri.sentonce

import android.os.SystemClock
import java.io.IOException
import okhttp3.Interceptor
import okhttp3.Response
import okhttp3.internal.connection.RealConnection

/** In milliseconds. Whoever gives a request up sooner has gone elsewhere. */
private const val IN_VAIN = 5_000

/**
 * With HTTP/2 all requests share one connection. In a place without signal the phone tries it ever more seldom, so it stays
 * silent for minutes after the signal is back. Once a request has waited on it in vain, the next ones take a new connection;
 * those that are under way may still get their answers. To ask a resting server for signs of life would keep the radio awake.
 */
object DeadLines : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val asked = SystemClock.elapsedRealtime()
    try {
      return chain.proceed(chain.request())
    } catch (error: IOException) {
      // The client has no other way to say so.
      if (SystemClock.elapsedRealtime() - asked >= IN_VAIN) (chain.connection() as RealConnection).noNewExchanges = true
      throw error
    }
  }
}
