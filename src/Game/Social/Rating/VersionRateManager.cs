/*
 * Sends the player to rate the app and stores the running version as rated when the window has the
 * focus again. DoRate listens for the return and keeps the callback; OnOnApplicationResumeMsg ends
 * the wait, writes the version to SharedPrefs and runs the callback. The conditions registered at
 * module load compare that stored version with the device's, so a new version counts as unrated.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Conditions;

namespace Game.Social.Rating;

/// <summary>Leads to the store's page. The version counts as rated when the player comes back from there.</summary>
public sealed class VersionRateManager
{
    public const string RateVersion_Key = "RateVersion";

    /// <summary>Sent when the window has the focus again: a browser needn't have covered it.</summary>
    public const string ReturnMsg = "OnWindowReturn";

    Action? mRateCallback;

    VersionRateManager() { }

    public static VersionRateManager Instance => Singleton<VersionRateManager>.getInstance();
    public static bool HasStorePage => !string.IsNullOrEmpty(QMConfig.Instant.GetAppURL());
    public static bool IsCurrentVersionRate => Device.Current.Version == RateVersion;

    public static string RateVersion
    {
        get => SharedPrefs.GetString(RateVersion_Key);
        set => SharedPrefs.SetString(RateVersion_Key, value);
    }

    public bool IsDoing { get; private set; }

    [ModuleInitializer]
    internal static void Register()
    {
        ConditionTable.Switch(nameof(HasStorePage), static () => HasStorePage);
        ConditionTable.Test("NowVersionNoRate", static () => !IsCurrentVersionRate);
        ActionTable.Add(nameof(RateAction), static (para, log) => new RateAction(para, log));
        ActionTable.Add(nameof(SendEmail), static (para, log) => new SendEmail(para, log));
    }

    public void DoRate(Action? callback = null)
    {
        if (HasStorePage)
        {
            // A second call while one is waiting replaces the callback but doesn't listen again,
            // so the return is handled once.
            if (!IsDoing) Stage.Current.Bus.Listen(ReturnMsg, OnOnApplicationResumeMsg);
            (IsDoing, mRateCallback) = (true, callback);
        }
        QMCross.Rate();
    }

    public void OnOnApplicationResumeMsg()
    {
        if (!IsDoing) return;
        // The wait ends before the callback runs, so the callback may call DoRate again and listen
        // afresh.
        IsDoing = false;
        Stage.Current.Bus.Forget(ReturnMsg, OnOnApplicationResumeMsg);
        RateVersion = Device.Current.Version;
        mRateCallback?.Invoke();
    }
}
