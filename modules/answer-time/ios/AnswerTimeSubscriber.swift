import ExpoModulesCore
import ExpoNotifications
import UIKit
import UserNotifications

public class AnswerTimeSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    NotificationCenterManager.shared.addDelegate(TimeToAnswer())
    return true
  }
}

/// The notifications module tells iOS at once that a pressed button is dealt with, and iOS then stops an app in the
/// background. This keeps it running for as long as iOS allows, about half a minute, so that the server hears the answer.
private final class TimeToAnswer: NotificationDelegate {
  private var task = UIBackgroundTaskIdentifier.invalid

  func didReceive(_ response: UNNotificationResponse, completionHandler: @escaping () -> Void) -> Bool {
    end()
    task = UIApplication.shared.beginBackgroundTask { [weak self] in
      self?.end()
    }
    // The press itself is for the other delegates.
    return false
  }

  private func end() {
    if task != .invalid {
      UIApplication.shared.endBackgroundTask(task)
      task = .invalid
    }
  }
}
