namespace Game.Social;

/// <summary>Stands in for the network: one account for this machine, and a few friends who always have time.</summary>
sealed class LocalSocialNetwork : ISocialNetwork
{
    const string LoggedIn = "SocialLoggedIn";

    static readonly string[] Names = ["Ava", "Ben", "Carla", "Diego", "Emma", "Finn", "Grace", "Hugo"];

    public bool IsLoggedIn => SharedPrefs.GetInt(LoggedIn) == 1;

    public void Login(Action<string> callback)
    {
        SharedPrefs.SetInt(LoggedIn, 1);
        Stage.Current.Post(() => callback(""));
    }

    public void Logout() => SharedPrefs.SetInt(LoggedIn, 0);

    public void Me(Action<Dict?> callback) => Stage.Current.Post(() => callback(IsLoggedIn ? Record("local-" + Device.Current.Id, "Player") : null));

    public void Friends(Action<List<object?>?> callback) =>
        Stage.Current.Post(() => callback(IsLoggedIn ? [.. Names.Select((name, i) => Record($"friend-{i + 1}", name))] : null));

    public void Invite(string title, string message, Action<string> callback) => Stage.Current.Post(() => callback(""));

    static Dict Record(string id, string name) => new() { ["id"] = id, ["name"] = name, ["email"] = "" };
}
