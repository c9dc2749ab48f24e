namespace Game.Social;

public enum CredentialState { Revoked, Authorized, NotFound, Transferred }

/// <summary>The second way to sign in. Answers come on a later frame.</summary>
public interface IAppleAuthManager
{
    static IAppleAuthManager Current => Stage.Current.Service<IAppleAuthManager>(static () => new Local());

    /// <inheritdoc cref="ISocialNetwork.Name"/>
    string Name { get; }

    bool IsSupported { get; }

    /// <param name="signedIn">Takes the user's id.</param>
    void Login(Action<string> signedIn, Action<string> failed);

    void GetCredentialState(string userId, Action<CredentialState> known, Action<string> failed);

    /// <summary>Stands in for it, with one account for this machine.</summary>
    sealed class Local : IAppleAuthManager
    {
        static string Id => "local-" + Device.Current.Id;

        public string Name => "";
        public bool IsSupported => true;

        public void Login(Action<string> signedIn, Action<string> failed) => Stage.Current.Post(() => signedIn(Id));

        public void GetCredentialState(string userId, Action<CredentialState> known, Action<string> failed) =>
            Stage.Current.Post(() => known(userId == Id ? CredentialState.Authorized : CredentialState.NotFound));
    }
}
