namespace Game.Platform;

/// <summary>A desktop machine has mail and web pages, but neither reminders for a game that is closed nor a share sheet.</summary>
sealed class DesktopQuillmore : IQuillmore
{
    public void CallSendEmail(string email, string title, string subject) =>
        Device.Current.OpenUrl($"mailto:{email}?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString(subject)}");

    public void CallKeepScreenOn(bool isKeepScreenOn) { }
    public void RegisterNotification(IReadOnlyList<AlarmElement> alarms) { }
    public bool NotificationsEnabled() => false;
    public bool OpenNotificationSetting() => false;
    public void Rate() => Device.Current.OpenUrl(QMConfig.Instant.GetAppURL());
    public bool AppIsInstalled(string bundleId) => false;

    /// <summary>Opens the shared page itself.</summary>
    public void Share(string shareText, string imagePath, string url, string subject) => Device.Current.OpenUrl(url);
}
