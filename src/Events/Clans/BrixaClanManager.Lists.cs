using Events.Album.Model;
using Events.Clans.Browse;
using Events.Clans.Records;
using Game.Shop.Vip;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

// Clubs to choose from, and the members of the player's.
public sealed partial class BrixaClanManager
{
    readonly HashSet<string> mBrixaClanClubApplyDict = [];

    /// <summary>Pages pile up in the order of their coming.</summary>
    public List<BrixaClanClub> mBrixaClanClubList { get; } = [];

    public List<BrixaClanClub> mBrixaClanClubSearchList { get; } = [];
    public List<BrixaClanMate> mBrixaClanMateList { get; } = [];

    /// <summary>The last page of clubs that has come.</summary>
    public int page;

    /// <summary>The form for founding and editing, which the pickers fill.</summary>
    public Dict clan { get; } = [];

    /// <summary>The card that the player is about to ask for.</summary>
    public BrixaCard? RequestCard { get; set; }

    static IEnumerable<Dict> Entries(Dict? data, string key) => GetListValue(data, key)?.OfType<Dict>() ?? [];

    void ParseBrixaClanListData(Dict data)
    {
        foreach (var entry in Entries(data, "groupList"))
        {
            if (GetBrixaClanClubByGrouptId(GetDictStringByKey(entry, "id")) is { } known) known.RefreshData(entry);
            else mBrixaClanClubList.Add(new BrixaClanClub().RefreshData(entry));
        }
    }

    void ParseBrixaClanSearuchListData(Dict data)
    {
        mBrixaClanClubSearchList.Clear();
        mBrixaClanClubSearchList.AddRange(Entries(data, "groupList").Append(GetDictionaryValue(data, "group"))
            .OfType<Dict>().Select(static entry => new BrixaClanClub().RefreshData(entry)));
    }

    public BrixaClanClub? GetBrixaClanClubByGrouptId(string gId) => mBrixaClanClubList.Find(club => club.id == gId);

    public void ClearBrixaClanClubList()
    {
        mBrixaClanClubList.Clear();
        page = 0;
    }

    public void RemoveBrixaClanClubById(string id)
    {
        if (mBrixaClanClubList.RemoveAll(club => club.id == id) > 0) Bus.Send(ClanMsg.ClubRemoved);
    }

    public static List<BrixaClanMate> MatesOf(Dict data) =>
        [.. Entries(data, "userList").Select(static user => new BrixaClanMate().RefreshData(user))];

    /// <summary>Fetches the members of the player's club, and tells the screens.</summary>
    public void RefreshMates() => OnGetBrixaClanMateListResponse(mBrixaClanClub.id, reply =>
    {
        mBrixaClanMateList.Clear();
        mBrixaClanMateList.AddRange(MatesOf(reply));
        if (GetDictionaryValue(reply, "group") is { } group && IsJoined) mBrixaClanClub.RefreshData(group);
        OnRefreshMateRole();
        Bus.Send(ClanMsg.Members);
    });

    public BrixaClanMate? GetBrixaClanMateByUID(string uid) => mBrixaClanMateList.Find(mate => mate.uid == uid);

    void FindBrixaClanMateAndRefreshData(IEnumerable<Dict> users)
    {
        foreach (var user in users) GetBrixaClanMateByUID(GetDictStringByKey(user, "uid"))?.RefreshData(user);
    }

    void OnRefreshMateRole()
    {
        if (GetBrixaClanMateByUID(mBrixaClanMate.uid) is not { } own || own.groupId != mBrixaClanMate.groupId) return;
        mBrixaClanMate = own;
        Bus.Send(ClanMsg.MateRole);
    }

    public bool DeleteAllCheckedItem() => mBrixaClanMateList.RemoveAll(static mate => mate.mRemoved) > 0;

    public string GetMembersText(int members) => $"{members}/{membersCount}";

    public void AddClubApplyStatus(string id) => mBrixaClanClubApplyDict.Add(id);

    /// <summary>The player's own club, or one that has been asked.</summary>
    public bool IsCheckClub(BrixaClanClub club) =>
        club.id == mBrixaClanClub.id || mBrixaClanClubApplyDict.Contains(club.id);

    public Colour GetIsMyClubColor(BrixaClanClub club) => IsCheckClub(club) ? ClanViews.Dimmed : Colour.White;

    public bool CheckBrixaClanMatesFull() => mBrixaClanClub.members >= membersCount;

    /// <summary>Whether founding is free.</summary>
    public bool IsCanCreateClub() =>
        ServerTime.Now > TimeUtils.ToDateTimeFromMillTimeStamp(mBrixaClanMate.createLimitTime);

    public DateTime GetMateRequestGiftTime() => TimeUtils.ToDateTimeFromMillTimeStamp(mBrixaClanMate.requestLimitTime);

    public bool IsCanRequestGift() => GetMateRequestGiftTime() <= ServerTime.Now;

    public bool IsCanSendGift() => mBrixaClanMate.sendGift > 0;

    /// <summary>A no opens the dialog that says why.</summary>
    public bool IsCanJoinClub(BrixaClanClub? club)
    {
        if (club == null || IsCheckClub(club)) return false;
        if (VipConfig.GetInstance().vipLevel < club.vipLimit)
            OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.LowVip);

        // Before the offer to leave: nobody should give up a club for one that has no room.
        else if (club.members >= membersCount) OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.Full);
        else if (IsJoined) Open<BrixaClanHaveClubDialog>(dialog => dialog.OnHaveClub(club));
        else return true;
        return false;
    }

    /// <summary>Joins a public club, or asks a private one.</summary>
    public void Join(BrixaClanClub club) => OnJoinBrixaClanResponse(club.id, club.type, reply =>
    {
        if (GetDictStringByKey(reply, "type") is not "" and var type) club.type = type;
        if (club.type == BrixaClanClub.Private)
        {
            Open<BrixaClanJoinRequestDialog>();
            AddClubApplyStatus(club.id);
        }
        Bus.Send(ClanMsg.JoinState, club.id);
    });
}
