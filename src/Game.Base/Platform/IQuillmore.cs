namespace Game.Platform;

/// <summary>What the game asks of the machine that it runs on.</summary>
public interface IQuillmore
{
    /// <summary>Makes that of a stage that was given no other. The start-up sets it.</summary>
    static Func<IQuillmore> Default { get; set; } =
        static () => throw new InvalidOperationException("Nobody has said what the machine can do.");

    static IQuillmore Current => Stage.Current.Service(Default);

    /// <param name="callback">Gets an error text, empty for success.</param>
    void Login(string permissions, Action<string> callback);
    void CallSendEmail(string email, string title, string subject);
    void CallKeepScreenOn(bool isKeepScreenOn);

    /// <summary>Hands over all reminders; earlier ones are void.</summary>
    void RegisterNotification(IReadOnlyList<AlarmElement> alarms);
    bool NotificationsEnabled();
    /// <summary>False when the machine has no such settings.</summary>
    bool OpenNotificationSetting();

    /// <summary>The page on which players rate the game, which is also where they get updates.</summary>
    void Rate();
    bool AppIsInstalled(string bundleId);
    void Share(string shareText, string imagePath, string url, string subject);
}
