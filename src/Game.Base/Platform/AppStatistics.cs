/*
 * Keeps a single ShowCounter named APP_STATISTICS.
 */
namespace Game.Platform;

/// <summary>Since the installation.</summary>
public sealed class AppStatistics : ShowCounter
{
    AppStatistics() : base("APP_STATISTICS") { }

    public static AppStatistics GetInstance() => Singleton<AppStatistics>.getInstance();

    public void AddShowTimeAndSave(string name)
    {
        AddShowTime(name);
        // OnQuit comes before Save, so that what it stores is included.
        OnQuit();
        SharedPrefs.Save();
    }
}
