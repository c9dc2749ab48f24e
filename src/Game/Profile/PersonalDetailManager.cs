using System.Runtime.CompilerServices;
using Game.Social;

namespace Game.Profile;

/// <summary>
/// The player's name and head, the catalogues of avatars and frames, and how many props of each event he holds.
/// </summary>
public sealed class PersonalDetailManager : Manager
{
    public const string Key = "PersonalDetail", Facebook = "Facebook", DefaultAvatar = "Avatar_1",
        RefreshHeadMsg = "PersonalDetailRefreshHead", RefreshNameMsg = "PersonalDetailRefreshName";

    readonly AvatarItemInfo facebookInfo = new() { name = Facebook };

    PersonalDetailManager()
    {
        Listen(FacebookSocial.FackbookLogoutMsg, OnFackbookLogout);
        Listen<string, string>(FacebookSocial.ON_ICON_LOAD_SUCCESS, OnSpriteLoad);
    }

    public static PersonalDetailManager Instance => Singleton<PersonalDetailManager>.getInstance();

    public List<AvatarItemInfo> AvatarItemInfos { get; private set; } = [];
    public List<AvatarFrameItemInfo> AvatarFrameItemInfos { get; private set; } = [];

    /// <summary>By the key of their event.</summary>
    public OrderedDictionary<string, ActivityItem> ActivityItems { get; } = [];

    /// <summary>The picture of the player's account at the social network, once it has come.</summary>
    public string? FacebookSprite { get; private set; }

    static UserProfile Player => UserProfile.Instance;

    [ModuleInitializer]
    internal static void Register() =>
        GameHooks.SignedUp.Add(23, "profile", static reply => Instance.OnSignupResponse(reply));

    public void OnSignupResponse(Dict? responseData)
    {
        var section = QMConfig.Instant.GetDictionaryValue(Key);
        RefreshConfig(section);
        foreach (var (key, value) in Json.ParseDict(DictionaryUtil.GetObject(responseData, "activityItem") as string
            ?? "") ?? [])
        {
            var item = value as Dict;
            ActivityItems[key] = new()
            {
                Name = DictionaryUtil.GetStringValue(section, DictionaryUtil.GetDictStringByKey(item, "Name"),
                    "PropItems", key),
                Count = DictionaryUtil.GetFloatByKey(item, "Count"),
                PropName = DictionaryUtil.GetDictStringByKey(item, "PropName"),
            };
        }
    }

    public void RefreshConfig(Dict? gameConfigDict)
    {
        AvatarItemInfos = Catalogue<AvatarItemInfo>("HeadPortrait");
        AvatarFrameItemInfos = Catalogue<AvatarFrameItemInfo>("AvatarFrameList");

        List<T> Catalogue<T>(string key) where T : AvatarItemInfo, new() =>
            [.. (DictionaryUtil.GetListValue(gameConfigDict, key) ?? []).OfType<Dict>().Select(static entry =>
            {
                var info = new T();
                info.ParseAvatarItemInfo(entry);
                return info;
            })];
    }

    public float GetActivityItemCount(string activityName) => ActivityItems.GetValueOrDefault(activityName)?.Count ?? 0;

    public void SetActivityItemCount(string activityName, float value)
    {
        if (!ActivityItems.TryGetValue(activityName, out var item))
            ActivityItems[activityName] = item = new() { Name = activityName };
        item.Count = value;
    }

    /// <summary>A name that the catalogue lacks gives its first entry.</summary>
    public AvatarItemInfo? GetItemInfoByPicName(string? name) => AvatarItemInfos.Count == 0 ? null
        : name == Facebook ? GetFacebookItemInfo()
        : AvatarItemInfos.Find(info => info.name == name) ?? AvatarItemInfos[0];

    /// <inheritdoc cref="GetItemInfoByPicName"/>
    public AvatarFrameItemInfo? GetFrameItemInfoByName(string? name) =>
        AvatarFrameItemInfos.Find(info => info.name == name) ?? GetDefaultAvatarFrameItemInfo();

    public AvatarItemInfo? GetCurrentAvatarItemInfo() => GetItemInfoByPicName(Player.avatar);
    public AvatarFrameItemInfo? GetCurrentAvatarFrameItemInfo() => GetFrameItemInfoByName(Player.avatarFrame);
    public AvatarFrameItemInfo? GetDefaultAvatarFrameItemInfo() => AvatarFrameItemInfos.FirstOrDefault();
    public string? GetPersonalHeadPicUrl() => GetCurrentAvatarItemInfo()?.url;
    public string? GetPersonalAvatarFrameUrl() => GetCurrentAvatarFrameItemInfo()?.url;

    public AvatarItemInfo GetFacebookItemInfo()
    {
        facebookInfo.url = GetFacebookPicUrl() ?? "";
        return facebookInfo;
    }

    public static string? GetFacebookPicUrl() => FacebookSocial.Instance.facebookInfo.pictureURL;
    public static bool IsCurrentFacebookAvatar() => Player.avatar == Facebook;
    public static string GetPlayerName() => Player.name == "" ? AccountManager.Instance.uid : Player.name;

    /// <summary>Wears it; <see cref="UpdateStatus"/> tells the server.</summary>
    public static void SavePersonalHeadPic(AvatarItemInfo itemInfo) => Player.avatar = itemInfo.name;

    /// <summary>What a head takes for a player of a list: his avatar's name, or the address of his picture.</summary>
    public static string GetSystemIconOrFaceBookIcon(string? icon, string? facebookIcon) =>
        (icon == Facebook ? facebookIcon : icon) ?? "";

    /// <summary>
    /// Hands the social network's picture over, or else fetches it: heads then hear of it by a message.
    /// </summary>
    public void SetFacebookHead(Action<string>? show)
    {
        if (FacebookSprite == null) FacebookSocial.Instance.LoadIcon();
        else show?.Invoke(FacebookSprite);
    }

    public void OnFackbookLogout()
    {
        if (!IsCurrentFacebookAvatar() || GetItemInfoByPicName(DefaultAvatar) is not { } first) return;
        SavePersonalHeadPic(first);
        Stage.Current.Bus.Send(RefreshHeadMsg);
        UpdateStatus();
    }

    /// <summary>Tells the server name, avatar and frame as they stand.</summary>
    public static void UpdateStatus() => new UpdateRecordRequest(new Dict
    {
        ["nickname"] = GetPlayerName(), ["Type"] = "updateUserInfo", ["avatar"] = Player.avatar,
        ["avatarFrame"] = Player.avatarFrame,
    }).Send();

    void OnSpriteLoad(string id, string picture)
    {
        if (id != FacebookSocial.Instance.facebookInfo.id) return;
        FacebookSprite = picture;
        Stage.Current.Bus.Send(RefreshHeadMsg);
    }
}

/// <summary>The props of one event that the player holds.</summary>
public sealed class ActivityItem
{
    public float Count;
    public string Name = "";

    /// <summary>Empty for an event without a prop to show.</summary>
    public string PropName = "";
}
