package com.yothkelva.phone

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Plays short sounds, identified by numbers that the caller chooses. All calls return immediately. */
class ShortSoundsModule : Module() {
  private var speaker: Speaker? = null

  override fun definition() = ModuleDefinition {
    Name("ShortSounds")

    Function("load") { id: Int, file: String, volume: Float, loops: Boolean ->
      openSpeaker().load(id, file, volume, loops)
    }

    Function("restart") { id: Int ->
      openSpeaker().restart(id)
    }

    Function("resume") { id: Int ->
      openSpeaker().resume(id)
    }

    Function("stop") { id: Int ->
      openSpeaker().stop(id)
    }

    Function("setVolume") { id: Int, volume: Float ->
      openSpeaker().setVolume(id, volume)
    }

    OnActivityEntersForeground {
      speaker?.setOnScreen(true)
    }

    OnActivityEntersBackground {
      speaker?.setOnScreen(false)
    }

    OnDestroy {
      speaker?.close()
    }
  }

  private fun openSpeaker(): Speaker {
    val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
    return speaker ?: Speaker(context.applicationContext).also { speaker = it }
  }
}
