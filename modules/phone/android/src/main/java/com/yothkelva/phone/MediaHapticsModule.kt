package com.yothkelva.phone

import android.content.Context
import android.os.Build
import android.os.VibrationAttributes
import android.os.VibrationEffect
import android.os.Vibrator
import android.os.VibratorManager
import android.provider.Settings
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Vibrates with the usage "media" instead of "touch", so that it also works if the player has turned off
 * touch feedback. Android separates the two from version 13 on.
 */
class MediaHapticsModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("MediaHaptics")

    Function("isSupported") {
      Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU && vibrator().hasVibrator()
    }

    Function("isTouchHapticsSilenced") {
      Settings.System.getInt(context.contentResolver, Settings.System.HAPTIC_FEEDBACK_ENABLED, 1) == 0
    }

    AsyncFunction("impactAsync") { style: String ->
      when (style) {
        "heavy" -> shake(60, 70)
        "medium" -> shake(43, 50)
        else -> shake(50, 30)
      }
    }

    AsyncFunction("tickAsync") {
      shake(15, 50)
    }
  }

  private fun vibrator(): Vibrator =
    (context.getSystemService(Context.VIBRATOR_MANAGER_SERVICE) as VibratorManager).defaultVibrator

  /** Same strength as expo-haptics' feedback of the same name. The maximum is 255. */
  private fun shake(milliseconds: Long, strength: Int) {
    val asMedia = VibrationAttributes.createForUsage(VibrationAttributes.USAGE_MEDIA)
    vibrator().vibrate(VibrationEffect.createOneShot(milliseconds, strength), asMedia)
  }
}
