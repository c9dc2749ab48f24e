using System.Runtime.CompilerServices;

namespace Game.Social;

/// <summary>
/// The player's account at the social network, its friends, and who of them has had a gift in this period.
/// </summary>
public sealed class FacebookSocial
{
    public const string FackbookLogoutMsg = "FackbookLogoutMsg", ON_FACEBOOK_LOGIN_SUCCESS = "onFacebookLoginSuccess",
        ON_ICON_LOAD_SUCCESS = "onIconLoadSuccess", USER_FACEBOOK_INFO = "userFacebookInfo";

    Action<Node?>? OnBindFacebook;
    Action? _failed;
    Node? mCoinStartPos;
    bool _signingIn;

    FacebookSocial()
    {
        facebookInfo = SharedPrefs.LoadDecrypt<FacebookInfo>(USER_FACEBOOK_INFO);
        Stage.Current.Bus.Listen<AccountType>("BindFacebookMsg", _ => OnBindFacebook?.Invoke(mCoinStartPos.Living()));
    }

    public static FacebookSocial Instance => Singleton<FacebookSocial>.getInstance(needClear: false);

    /// <summary>Folder of the kept pictures; empty for none.</summary>
    public static string RootPath =>
        Device.Current.DataPath == "" ? "" : Path.Combine(Device.Current.DataPath, "facebookicon");

    public FacebookInfo facebookInfo { get; private set; }
    public List<FacebookInfo>? friendInfo { get; private set; }

    /// <summary>Ids of the friends who have had their gift.</summary>
    public List<string> deleteFriends { get; } = [];

    /// <summary>End of the gift period.</summary>
    public DateTime EndTime { get; private set; }

    static ISocialNetwork Network => ISocialNetwork.Current;

    [ModuleInitializer]
    internal static void Register()
    {
        KeepAlive.SocialProfile = static () => Network.IsLoggedIn && Instance.facebookInfo is { id: not null } me
            ? new Dict { ["iconUrl"] = me.pictureURL, ["name"] = me.name } : null;
        GameHooks.SignedUp.Add(GameHooks.AccountReady, "gifts", static reply => Instance.TakeGifts(reply), within: 11);
        GameHooks.Bound.Add(4, "gifts", static reply => Instance.TakeGifts(reply));
        GameHooks.AccountChanged.Add(1, "social network", static type =>
        {
            if (type != AccountType.Facebook) Instance.FaceBookLogout();
        });
    }

    /// <param name="OnBindFacebook">Gets the place from which the bonus's coins fly, if there is one.</param>
    public void Init(Action<Node?> OnBindFacebook) => this.OnBindFacebook = OnBindFacebook;

    /// <summary>
    /// Signs in, unless that is under way: the network may count the player as signed in long before the account is
    /// bound.
    /// </summary>
    /// <param name="failed">The player may try again.</param>
    public void Loggin(Node? coinStartPos = null, Action? failed = null)
    {
        if (_signingIn) return;
        if (coinStartPos != null) mCoinStartPos = coinStartPos;
        if (Network.IsLoggedIn)
        {
            BroadcaseLogginSuccess();
            return;
        }
        (_signingIn, _failed) = (true, failed);
        CloudReport.LogEvent("FBLoginStart");
        Network.Login(["public_profile", "email", "user_friends"], LoginCallback);
    }

    void LoginCallback(LoginResult? result)
    {
        if (LoginResult.Failure(result) is { Length: > 0 } failure)
        {
            CloudReport.LogEvent("FBLoginError", DictionaryUtil.LogData("message", failure));
            GiveUp();
            return;
        }
        CloudReport.LogEvent("FBLoginSuccess");
        Network.Me(GetUserInfo);
    }

    public void BroadcaseLogginSuccess() => Stage.Current.Bus.Send(ON_FACEBOOK_LOGIN_SUCCESS);

    public void LoadIcon() => facebookInfo.LoadIcon();

    /// <summary>The game's account and what is known of the friends stay as they are.</summary>
    public void FaceBookLogout(Action? callback = null)
    {
        Network.Logout();
        callback?.Invoke();
    }

    public void SendFacebookInvite()
    {
        CloudReport.LogEvent("FacebookInvite");
        var game = Device.Current.ProductName;
        Network.Invite($"Come Play {game} with me!",
            $"I am playing {game} and loving it. Please download this amazingly fun game and play with me!",
            result => CloudReport.LogEvent("FBInviteCallback", DictionaryUtil.LogData("message", result)));
    }

    /// <param name="dict">"Send", the ids that have had their gift, and "EndTime" in milliseconds.</param>
    public void UpdateFriendData(Dict? dict)
    {
        if (dict == null) return;
        foreach (var id in Utilities.ListObjectToListString(DictionaryUtil.GetListValue(dict, "Send")))
            if (!deleteFriends.Contains(id)) deleteFriends.Add(id);
        EndTime = TimeUtils.ToDateTimeFromMillTimeStamp(DictionaryUtil.GetLongByKey(dict, "EndTime"));
    }

    public void ClearDeleteList() => deleteFriends.Clear();

    /// <summary>The friends who can still have a gift.</summary>
    public List<FacebookInfo> GetRealFriends() =>
        friendInfo == null ? [] : friendInfo.FindAll(f => !deleteFriends.Contains(f.id!));

    public FacebookInfo? GetFriendData(string id) => friendInfo?.Find(f => f.id == id);

    void GetUserInfo(Dict? record)
    {
        // While another bind is under way, this one wouldn't be sent.
        if (record == null || AccountManager.Instance.isSigning)
        {
            GiveUp();
            return;
        }
        facebookInfo = new FacebookInfo(record);
        SharedPrefs.SetEncrypt(USER_FACEBOOK_INFO, facebookInfo);
        AccountManager.Instance.BindSignup<BindUpRequest>(_ =>
        {
            _signingIn = false;
            BroadcaseLogginSuccess();
            GetFriendInfo();
        }, GiveUp, facebookInfo.id!, record, AccountType.Facebook);
    }

    void GiveUp()
    {
        _signingIn = false;
        if (Network.IsLoggedIn) FaceBookLogout();
        _failed?.Invoke();
    }

    void GetFriendInfo() => Network.Friends(friends =>
    {
        if (friends != null) friendInfo = [.. friends.OfType<Dict>().Select(f => new FacebookInfo(f))];
    });

    void TakeGifts(Dict reply)
    {
        ClearDeleteList();
        UpdateFriendData(Json.ParseDict(DictionaryUtil.GetDictStringByKey(reply, "FaceBookGift")));
        // A player who is still logged in from an earlier run binds no more, but has friends all the same.
        if (friendInfo == null && Network.IsLoggedIn) GetFriendInfo();
    }
}
