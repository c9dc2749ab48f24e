/*
 * Answers the calls of ISocialNetwork on this machine, with a fixed list of friends. Its changing
 * state is one flag in SharedPrefs, so a login outlasts the run once the prefs are saved. Answers
 * are posted to the stage, and Me and Friends check the flag when the posted call runs.
 */
namespace Game.Social;

/// <summary>
/// Stands in for the network: one account for this machine, and a dozen friends who always have time.
/// </summary>
sealed class LocalSocialNetwork : ISocialNetwork
{
    const string LoggedIn = "SocialLoggedIn";

    static readonly (string Name, string Picture)[] People =
    [
        ("Ava Lind", "cat-face"), ("Ben Okoro", "bear-face"), ("Carla Reyes", "rabbit-face"),
        ("Diego Marin", "tiger-face"),
        ("Emma Stroud", "koala"), ("Finn Harlow", "frog-face"), ("Grace Ito", "panda-face"),
        ("Hugo Brandt", "dog-face"),
        ("Ines Vidal", "owl"), ("Jonas Beck", "penguin"), ("Kira Novak", "hamster-face"), ("Leo Tan", "monkey-face"),
    ];

    public string Name => "";

    public bool IsLoggedIn => SharedPrefs.GetInt(LoggedIn) == 1;

    public void Login(string[] permissions, Action<LoginResult?> callback)
    {
        // Set before the callback is posted: FacebookSocial then asks Me for the record, which
        // would be null without the flag.
        SharedPrefs.SetInt(LoggedIn, 1);
        Stage.Current.Post(() => callback(new(string.Join(',', permissions))));
    }

    public void Logout() => SharedPrefs.SetInt(LoggedIn, 0);

    public void Me(Action<Dict?> callback) => Stage.Current.Post(() =>
        callback(IsLoggedIn ? Record("local-" + Device.Current.Id, "Player", "1f973") : null));

    /// <summary>
    /// Ids follow the order of People, from friend-1 for Ava Lind; reordering gives them to others.
    /// </summary>
    public void Friends(Action<List<object?>?> callback) => Stage.Current.Post(() =>
        callback(IsLoggedIn ? [.. People.Select((one, i) => Record($"friend-{i + 1}", one.Name, one.Picture))] : null));

    public void Invite(string title, string message, Action<string> callback) => Stage.Current.Post(() => callback(""));

    /// <summary>
    /// Nested as FacebookInfo reads it. The OwnPicture prefix makes LoadIcon use the name behind
    /// it, without files or the web.
    /// </summary>
    static Dict Record(string id, string name, string picture) => new()
    {
        ["id"] = id, ["name"] = name, ["email"] = "",
        ["picture"] = new Dict { ["data"] = new Dict { ["url"] = FacebookInfo.OwnPicture + picture } },
    };
}
