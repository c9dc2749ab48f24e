/*
 * Keeps the version of the previous launch beside that of this one, with a segment number and a
 * time drawn at the first launch. The constructor does the loading and storing when Instant first
 * creates the object. IsFirstLaunch and VersionChanged then compare the two records in memory, so
 * their answers hold for the whole run.
 */
namespace Game.Platform;

/// <summary>Which version ran last, and what the first launch fixed for this installation.</summary>
public sealed class LaunchInfoManager
{
    public const string KEY = "LaunchInfo";
    public const string SEGEMENT_ID = "segementId";
    public const string FIRST_LAUNCH_TIME = "firstLaunchTime";

    LaunchInfoManager()
    {
        // Has to come before the running version is stored under the same key; otherwise both
        // records would agree and no update would show.
        lastLaunchInfo = SharedPrefs.LoadDecrypt<LaunchInfo>(KEY);
        currentLaunchInfo = new LaunchInfo { version = Device.Current.Version };
        SharedPrefs.SetEncrypt(KEY, currentLaunchInfo);
        if (IsFirstLaunch())
        {
            SharedPrefs.SetInt(SEGEMENT_ID, segementId = Stage.Current.Random.Next(1000));
            SharedPrefs.SetLong(FIRST_LAUNCH_TIME, firstLaunchTime = TimeUtils.CurrentTime());
        }
        else
        {
            segementId = SharedPrefs.GetInt(SEGEMENT_ID);
            firstLaunchTime = SharedPrefs.GetLong(FIRST_LAUNCH_TIME);
        }
    }

    public static LaunchInfoManager Instant => Singleton<LaunchInfoManager>.getInstance(needClear: false);

    public LaunchInfo lastLaunchInfo { get; }
    public LaunchInfo currentLaunchInfo { get; }

    /// <summary>0 to 999: chooses among the segments of a configuration.</summary>
    public int segementId { get; set; }

    /// <summary>Unix seconds.</summary>
    public long firstLaunchTime { get; set; }

    public bool IsFirstLaunch() => lastLaunchInfo.version == "0";

    /// <summary>Also true at the first launch.</summary>
    public bool VersionChanged() => lastLaunchInfo.version != currentLaunchInfo.version;

    public sealed class LaunchInfo
    {
        /// <summary>
        /// The value "0" marks a record that no launch has filled, and IsFirstLaunch tests for it.
        /// </summary>
        public string version = "0";
    }
}
