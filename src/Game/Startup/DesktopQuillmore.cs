using System.Runtime.CompilerServices;
using System.Text;
using Engine.Input;
using Game.Social;

namespace Game.Startup;

/// <summary>
/// A desktop machine has mail and web pages, but neither reminders for a game that is closed nor a share sheet.
/// </summary>
sealed class DesktopQuillmore : IQuillmore
{
    [ModuleInitializer]
    internal static void Register() => IQuillmore.Default = static () => new DesktopQuillmore();

    public void CallSendEmail(string email, string title, string subject) =>
        Device.Current.OpenUrl($"mailto:{email}?subject={Uri.EscapeDataString(title)}"
            + $"&body={Uri.EscapeDataString(subject)}");

    /// <summary>The window does, while reels turn by themselves.</summary>
    public void CallKeepScreenOn(bool isKeepScreenOn) { }

    public void Login(string permissions, Action<string> callback) =>
        ISocialNetwork.Current.Login(permissions.Split(','), result => callback(LoginResult.Failure(result)));

    /// <summary>Nothing rings; the schedule is kept in "reminders.json".</summary>
    public void RegisterNotification(IReadOnlyList<AlarmElement> alarms)
    {
        if (Device.Current.DataPath == "") return;
        var schedule = alarms.Select(static alarm => (object?)new Dict
        {
            ["alarm_flag"] = alarm.Flag, ["notifyType"] = alarm.NotifyType, ["title"] = alarm.Title,
            ["content"] = alarm.Content,
            ["startTime"] = alarm.StartTime, ["userInfo"] = alarm.UserInfo,
        });
        FileUtil.Write(Device.Current.DataPath, "reminders.json",
            Encoding.UTF8.GetBytes(Json.Write(schedule.ToList())));
    }

    public bool NotificationsEnabled() => false;
    public bool OpenNotificationSetting() => false;

    public void Rate()
    {
        if (!Device.Current.OpenUrl(QMConfig.Instant.GetAppURL())) Social.Rating.NoAddressDialog.Show("store page");
    }

    public bool AppIsInstalled(string bundleId) => false;

    /// <summary>Puts the words on the clipboard, and opens the picture and the page.</summary>
    public void Share(string shareText, string imagePath, string url, string subject)
    {
        InputService.Of(Stage.Current).Clipboard.Text = string.Join('\n',
            new[] { subject, shareText, url }.Where(static line => line != ""));
        Device.Current.OpenPicture(imagePath);
        Device.Current.OpenUrl(url);
    }
}
