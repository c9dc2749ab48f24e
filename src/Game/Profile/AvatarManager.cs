/*
 * Holds the names of the avatars and frames the player owns. The lists are filled from the
 * "UserAvatar" text of a server reply, at sign-up and again whenever a deal is answered; only the
 * second way also sends OnRefreshAvatarMsg. Items and awards then ask by name whether something is
 * owned.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Awards;

namespace Game.Profile;

/// <summary>The avatars and frames that the player has won or bought.</summary>
public sealed class AvatarManager
{
    public const string OnRefreshAvatarMsg = "OnRefreshAvatarMsg";

    /// <summary>
    /// Names as the server sent them. A reply replaces a list as a whole and adds nothing to the
    /// old one.
    /// </summary>
    List<object?> mAvatarList = [], mAvatarFrameList = [];

    AvatarManager() { }

    public static AvatarManager Instance => Singleton<AvatarManager>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(33, "avatars", static reply => Instance.OnInitAvatar(reply));
        GameHooks.DealAnswered.Add(13, "avatars", static answer => Instance.OnUpdateAsset(answer.Reply));
        AwardTable.Add("Avatar", new AwardKind(static () => new AvatarAward(), Format: "NEW"));
        AwardTable.Add("AvatarFrame", new AwardKind(static () => new AvatarFrameAward(), Name: "Frame", Format: "NEW"));
    }

    public void OnUpdateAsset(Dict? userData)
    {
        if (OnInitAvatar(userData)) Stage.Current.Bus.Send(OnRefreshAvatarMsg);
    }

    /// <summary>False when the reply says nothing of them.</summary>
    public bool OnInitAvatar(Dict? userData)
    {
        // The value is JSON kept as text within the reply, so it needs parsing of its own.
        if (DictionaryUtil.GetObject(userData, "UserAvatar") is not string text
            || Json.ParseDict(text) is not { } owned)
            return false;
        // A reply that lacks one of the lists leaves that list as it was.
        mAvatarList = DictionaryUtil.GetListValue(owned, "avatarList") ?? mAvatarList;
        mAvatarFrameList = DictionaryUtil.GetListValue(owned, "avatarFrameList") ?? mAvatarFrameList;
        return true;
    }

    public bool IsHaveAvatar(string? avatar) => !string.IsNullOrEmpty(avatar) && mAvatarList.Contains(avatar);
    public bool IsHaveAvatarFrame(string? avatarFrame) =>
        !string.IsNullOrEmpty(avatarFrame) && mAvatarFrameList.Contains(avatarFrame);

    public bool CheckHaveAvatarOrFrame(AwardNode awardNode) => Has(awardNode.GetStringFromExtraDataByKey("Name"));
    public bool CheckHaveAvatarOrFrame(Dict reward) =>
        Has(DictionaryUtil.GetStringValue(reward, "", "ExtraData", "Name"));

    /// <summary>
    /// The kind of award is not looked at: a name found in either list counts as owned.
    /// </summary>
    bool Has(string? name) => IsHaveAvatar(name) || IsHaveAvatarFrame(name);
}
