package com.orvik.phone

import android.annotation.SuppressLint
import android.content.Context
import android.location.Location
import android.location.LocationManager
import android.os.CancellationSignal
import android.os.SystemClock
import androidx.core.content.ContextCompat
import androidx.core.location.LocationManagerCompat
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Positions from Android itself. Expo's module asks Google's services alone, which most phones in China lack. */
@SuppressLint("MissingPermission") // The script asks for the permission first.
class PositionsModule : Module() {
  private val context get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()
  private val manager get() = context.getSystemService(Context.LOCATION_SERVICE) as LocationManager

  override fun definition() = ModuleDefinition {
    Name("Positions")

    /** The sources that are on. The passive one only listens to the others. */
    AsyncFunction("sources") {
      manager.getProviders(true) - LocationManager.PASSIVE_PROVIDER
    }

    /** The youngest fix that any source remembers. */
    AsyncFunction("lastKnown") {
      manager.getProviders(true).mapNotNull { manager.getLastKnownLocation(it) }.minByOrNull(::ageOf)?.let(::fixOf)
    }

    /** The next fix of one source; nothing when none comes within half a minute. */
    AsyncFunction("next") { source: String, promise: Promise ->
      LocationManagerCompat.getCurrentLocation(
        manager, source, CancellationSignal(), ContextCompat.getMainExecutor(context)
      ) { promise.resolve(it?.let(::fixOf)) }
    }
  }

  private fun fixOf(location: Location) = mapOf(
    "longitude" to location.longitude,
    "latitude" to location.latitude,
    "accuracy" to location.accuracy.toDouble(), // In metres.
    "age" to ageOf(location)
  )

  /** In milliseconds. The clock of a phone may have been set since. */
  private fun ageOf(location: Location) =
    (SystemClock.elapsedRealtimeNanos() - location.elapsedRealtimeNanos) / 1e6
}
