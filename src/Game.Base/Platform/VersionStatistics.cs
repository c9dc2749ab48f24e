/*
 * Empties its counts on construction when the version that OnQuit stored last differs from the
 * running one.
 */
namespace Game.Platform;

/// <summary>In this version of the game.</summary>
public sealed class VersionStatistics : ShowCounter
{
    const string VersionKey = "RECORD_VERSION";

    VersionStatistics() : base("VERSION_STATISTICS")
    {
        // The running version is also the fallback, so with none stored the two match and nothing
        // is emptied.
        if (SharedPrefs.GetStringDecrypt(VersionKey, Device.Current.Version) != Device.Current.Version) Empty();
    }

    public static VersionStatistics GetInstance() => Singleton<VersionStatistics>.getInstance();

    public override void OnQuit()
    {
        base.OnQuit();
        SharedPrefs.SetStringEncrypt(VersionKey, Device.Current.Version);
    }
}
