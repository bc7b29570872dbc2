package com.velmora.systemfiles

import android.app.DownloadManager
import android.content.Context
import android.net.Uri
import android.os.Environment
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The system's download manager: it shows the transfer to the user and goes on when the app is closed. */
class SystemFilesModule : Module() {
  private val downloads: DownloadManager
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.getSystemService(Context.DOWNLOAD_SERVICE) as DownloadManager
    }

  override fun definition() = ModuleDefinition {
    Name("SystemFiles")

    AsyncFunction("startDownload") { url: String, fileName: String, mimeType: String ->
      startDownload(url, fileName, mimeType)
    }

    AsyncFunction("readDownload") { id: Double ->
      readDownload(id.toLong())
    }
  }

  @Suppress("DEPRECATION") // Android 9 and older show a file among the downloads only when asked to scan it.
  private fun startDownload(url: String, fileName: String, mimeType: String): Double {
    val request = DownloadManager.Request(Uri.parse(url))
    request.setTitle(fileName)
    request.setMimeType(mimeType)
    request.setNotificationVisibility(DownloadManager.Request.VISIBILITY_VISIBLE_NOTIFY_COMPLETED)
    // The name becomes part of an address, in which "%2F" would be a separator again.
    request.setDestinationInExternalPublicDir(Environment.DIRECTORY_DOWNLOADS, Uri.encode(fileName))
    request.allowScanningByMediaScanner()
    return downloads.enqueue(request).toDouble()
  }

  /** How far a download is, or nothing once the user has removed it. */
  private fun readDownload(id: Long): Map<String, Double>? =
    downloads.query(DownloadManager.Query().setFilterById(id)).use { row ->
      if (row == null || !row.moveToFirst()) {
        return@use null
      }
      mapOf(
        "status" to DownloadManager.COLUMN_STATUS,
        "reason" to DownloadManager.COLUMN_REASON,
        "received" to DownloadManager.COLUMN_BYTES_DOWNLOADED_SO_FAR,
        "expected" to DownloadManager.COLUMN_TOTAL_SIZE_BYTES
      ).mapValues { (_, column) -> row.getLong(row.getColumnIndexOrThrow(column)).toDouble() }
    }
}
