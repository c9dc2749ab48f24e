namespace Game.Social;

/// <summary>The network in which players have friends.</summary>
public interface ISocialNetwork
{
    static ISocialNetwork Current => Stage.Current.Service<ISocialNetwork>(static () => new LocalSocialNetwork());

    /// <summary>As players know it; empty for a stand-in, of which nobody needs to know.</summary>
    string Name { get; }

    bool IsLoggedIn { get; }

    /// <summary>Asks the player to log in, and to let the game read these things of him.</summary>
    void Login(string[] permissions, Action<LoginResult?> callback);

    void Logout();

    /// <summary>The player's own record: "id", "name", "email" and "picture"; null when it can't be had.</summary>
    void Me(Action<Dict?> callback);

    /// <summary>Records of friends who play the game too; null when they can't be had.</summary>
    void Friends(Action<List<object?>?> callback);

    /// <summary>Lets the player choose whom to invite.</summary>
    void Invite(string title, string message, Action<string> callback);
}
