import ExpoModulesCore
import QuickLook

public final class SystemFilesModule: Module {
  // A preview holds on to its source weakly, and a second file may open over the first.
  private var shown: [ShownFile] = []

  public func definition() -> ModuleDefinition {
    Name("SystemFiles")

    AsyncFunction("preview") { (file: URL) in
      guard let screen = self.appContext?.utilities?.currentViewController() else {
        throw NoScreenException()
      }
      let shown = ShownFile(file)
      self.shown.append(shown)
      let preview = QLPreviewController()
      preview.dataSource = shown
      screen.present(preview, animated: true)
    }
    .runOnQueue(.main)
  }
}

private final class ShownFile: NSObject, QLPreviewControllerDataSource {
  private let file: URL

  init(_ file: URL) {
    self.file = file
  }

  func numberOfPreviewItems(in controller: QLPreviewController) -> Int {
    return 1
  }

  func previewController(_ controller: QLPreviewController, previewItemAt index: Int) -> QLPreviewItem {
    return file as NSURL
  }
}

private final class NoScreenException: Exception, @unchecked Sendable {
  override var reason: String {
    "There is no screen on which the file could be shown"
  }
}
