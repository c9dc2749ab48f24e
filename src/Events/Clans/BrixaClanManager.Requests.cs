using Events.Album;
using Events.Clans.Browse;
using Events.Clans.Founding;
using Events.Clans.Records;
using Game.Profile;
using Game.Slots.Runtime;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

// The operations. "failed" is called when one is refused, lost, or not sent because another is under way; "refused"
// when the server has said no. A success may follow a loss, when the player has the request sent again.
public sealed partial class BrixaClanManager
{
    const float Rest = 1, LongestWait = 60;
    const int AlreadyMember = 202, Dissolved = 204;

    /// <summary>When the next guarded request may be sent.</summary>
    double _rested;

    static UserProfile Profile => UserProfile.Instance;

    /// <param name="title">Names the operation in the log.</param>
    void Ask(string operation, string title, Dict body, Action<Dict> take, Action? failed,
        Action<Dict>? refused = null)
    {
        var request = new BrixaClanRequest(body, operation, refused);
        request.SetRequestCallBack(new RequestCallback((reply, success) =>
        {
            if (success) take(reply!);
            else
            {
                if (reply == null) LogFile.Current.Write(title + "  Fail");
                failed?.Invoke();
            }
        }));
        request.Send();
    }

    /// <summary>One at a time, with a rest after each success: what is tapped in the rest is sent after it.</summary>
    /// <param name="waits">For what opens a window with its answer: until then the player goes nowhere else.</param>
    /// <param name="rest">Seconds between it and the requests beside it.</param>
    void Guarded(string operation, string title, Dict body, Action<Dict> take, Action? failed = null,
        Action<Dict>? refused = null, bool waits = false, float rest = Rest)
    {
        if (IsRequesting)
        {
            failed?.Invoke();
            return;
        }
        IsRequesting = true;
        if (waits) GameDialogManager.Instance?.openWaitDialog(true, LongestWait, body);
        var clock = Stage.Current.Clock;
        Later.After(Math.Min(rest, _rested - clock.Time), () => Ask(operation, title, body, reply =>
        {
            Answered(rest);
            take(reply);
        }, () =>
        {
            Answered(0);
            failed?.Invoke();
        }, refused));

        void Answered(float seconds)
        {
            if (waits) GameDialogManager.Instance?.closeWaitingDialog(body);
            (IsRequesting, _rested) = (false, clock.Time + seconds);
        }
    }

    Dict InClub(Dict body) => new(body) { ["groupId"] = mBrixaClanClub.id };

    static Dict Signed(Dict body) => new(body)
    {
        ["name"] = Profile.name, ["avatarFrame"] = Profile.avatarFrame,
        ["icon"] = PersonalDetailManager.GetSystemIconOrFaceBookIcon(Profile.avatar,
            Game.Social.FacebookSocial.Instance.facebookInfo?.pictureURL),
    };

    Dict Paging(int number) => new() { ["page"] = (long)number, ["searchDayLimit"] = (long)searchDayLimit };

    public void OnOpenBrixaClanResponse(Action callBack) => Guarded("open", "OpenBrixaClan", [], reply =>
    {
        (MaxReadMsgId, seasonTime) = (GetLongByKey(reply, "MaxReadMsgId"), GetLongByKey(reply, "seasonTime"));
        ParseStanding(reply);
        ParseBrixaClanListData(reply);
        ParseBrixaClanMissionTask(reply);
        callBack();
    }, waits: true);

    public void OnGetBrixaClanClubListResponse(Action callBack) =>
        Guarded("groups", "GetBrixaClanClubList", Paging(page), reply =>
        {
            ParseBrixaClanListData(reply);
            callBack();
        }, waits: true);

    /// <summary>
    /// Fetches the next page, which counts only when it has come. A list that is wheeled to its end does so unasked:
    /// the tap on a club that follows mustn't meet a rest.
    /// </summary>
    public void OnRefreshBrixaClanClubResponse(Action callBack, Action failed) =>
        Guarded("refresh", "RefreshBrixaClanClub", Paging(page + 1), reply =>
        {
            page++;
            ParseBrixaClanListData(reply);
            callBack();
        }, failed, rest: 0);

    public void OnSearchBrixaClanClubResponse(string name, Action callBack, Action failed) =>
        Guarded("search", "SearchBrixaClanClub", new() { ["searchId"] = name }, reply =>
        {
            ParseBrixaClanSearuchListData(reply);
            callBack();
        }, failed);

    /// <param name="failBack">No club will come of it.</param>
    public void OnCreateBrixaClanResponse(Action callBack, Action? failBack = null)
    {
        if (IsRequesting)
        {
            failBack?.Invoke();
            return;
        }
        clan["targetScore"] = (long)mTargetKeyScore;
        Guarded("create", "CreateBrixaClanClub", new() { ["group"] = clan.Copy() }, reply =>
        {
            if (reply.GetValueOrDefault("group") is Dict)
            {
                Begin(reply);
                callBack();
                return;
            }
            Refused(reply);
        }, refused: Refused, waits: true);

        void Refused(Dict reply)
        {
            if (!IsAlreadyIn(reply)) OpenBrixaClanCreateFailDialog(BrixaClanCreateFailDialog.Failed);
            failBack?.Invoke();
        }
    }

    /// <summary>A club that the player has asked before may have let him in meanwhile: then it opens.</summary>
    bool IsAlreadyIn(Dict refusal)
    {
        if (GetIntByKey(refusal, "code") != AlreadyMember) return false;
        OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.AlreadyIn, () =>
            OnOpenBrixaClanResponse(OnJoinBrixaClanClub));
        return true;
    }

    public void OnJoinBrixaClanResponse(string groupId, string type, Action<Dict> callBack) =>
        Guarded("join", "JoinBrixaClan", Signed(new() { ["groupId"] = groupId, ["type"] = type }), reply =>
        {
            Begin(reply);
            if (reply.GetValueOrDefault("group") is Dict) OnJoinBrixaClanClub();
            callBack(reply);
        }, refused: reply =>
        {
            if (!IsAlreadyIn(reply) && GetIntByKey(reply, "code") == Dissolved) OnClubDissolved(groupId);
        }, waits: true);

    public void OnClubDissolved(string id)
    {
        RemoveBrixaClanClubById(id);
        OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.Dissolved);
    }

    /// <summary>Forgets the club before, and takes the standing after founding, joining or leaving.</summary>
    void Begin(Dict reply)
    {
        // Clubs that were asked stay marked until one has let the player in.
        if (IsJoined || reply.ContainsKey("group")) mBrixaClanClubApplyDict.Clear();
        (mBrixaClanClub, mBrixaClanMission) = (new(), null);
        mBrixaClanMateList.Clear();
        ForgetChat();
        MaxReadMsgId = GetLongByKey(reply, "MaxReadMsgId");
        ParseStanding(reply);
        ParseBrixaClanMissionTask(reply);
        ParseLastChestLevel();
        Bus.Send(ClanMsg.ChestLevelUp);
    }

    public void OnEditBrixaClanResponse(Action callBack)
    {
        var form = new Dict(clan) { ["id"] = mBrixaClanClub.id };
        Guarded("edit", "EditBrixaClanClub", new() { ["group"] = form }, _ =>
        {
            mBrixaClanClub.TakeForm(form);
            callBack();
        });
    }

    public void OnRemoveMembersResponse(string tUid, Action callBack, Action failed) =>
        Guarded("remove", "RemoveBrixaClanClub", InClub(new() { ["tUid"] = tUid }), reply =>
        {
            ParseBrixaClanClubData(reply);
            callBack();
        }, failed);

    public void OnAppointMembersResponse(string tUid, string name, Action callBack, Action failed) =>
        Guarded("transfer", "AppointBrixaClanClub", InClub(new() { ["tUid"] = tUid, ["name"] = name }), reply =>
        {
            FindBrixaClanMateAndRefreshData(Entries(reply, "userList"));
            OnRefreshMateRole();
            callBack();
        }, failed);

    public void OnQuitBrixaClanClubResponse(Action callBack, Action failed) => Guarded("quit", "QuitBrixaClanClub",
        InClub(new() { ["role"] = (long)mBrixaClanMate.role, ["name"] = Profile.name }), reply =>
        {
            Begin(reply);
            ParseBrixaClanListData(reply);
            callBack();
        }, failed, waits: true, rest: 0);

    public void OnGetBrixaClanMateListResponse(string gId, Action<Dict> callBack, Action? failed = null) =>
        Ask("mates", "GetBrixaClanList", new() { ["groupId"] = gId }, callBack, failed);

    public void OnRequestBrixaClanGiftResponse(string giftType, Dict giftDict, Action callBack, Action failed) =>
        Guarded("requestGift", "RequestBrixaClanGift",
            InClub(Signed(new() { ["giftType"] = giftType, ["gift"] = giftDict })), reply =>
            {
                mBrixaClanMate.requestLimitTime = GetLongByKey(reply, "requestLimitTime");
                callBack();
            }, failed);

    Dict About(ChatMsg message, Dict body) =>
        new(InClub(body)) { ["name"] = message.mName, ["tUid"] = message.uid, ["messageId"] = message.id };

    public void OnSendBrixaClanGiftResponse(ChatMsg request, string giftType, List<object?> giftList,
        Action callBack) =>
        Guarded("sendGift", "SendBrixaClanGift", About(request, new() { ["giftType"] = giftType, ["gift"] = giftList }),
            reply =>
            {
                // The reply has the album's stock without the card, and the points that sending earns.
                BrixaCardGameManager.Instance.OnDealResponse(reply);
                OnSpinResponse(reply);
                mBrixaClanMate.sendGift = GetIntByKey(reply, "sendGift");
                callBack();
                Bus.Send(ClanMsg.ChatState, TakeState(reply));
            }, rest: 0);

    public void OnApplyAndRejectMateJoinResponse(ChatMsg knock, bool isAccept) =>
        Guarded("apply", "ApplyAndRejectMateJoin",
        About(knock, new() { ["isAccept"] = isAccept, ["index"] = (long)mBrixaClanMate.index }), reply =>
        {
            if (GetDictStringByKey(reply, "groupId") is not "" and var club && club != mBrixaClanClub.id)
                OpenBrixaClanJoinFailDialog(BrixaClanJoinFailDialog.JoinedAnother);
            Bus.Send(ClanMsg.ChatState, TakeState(reply));
        }, rest: 0);

    public void OnReceiveBrixaClanJackpotResponse(ChatMsg win, List<object?> reward, Action callBack) =>
        Guarded("receiveJackpot", "ReceiveBrixaClanJackpot", About(win, new() { ["reward"] = reward }), reply =>
        {
            if (GetIndieGameDict(reply) is not { } answer) return;
            TakeState(answer);
            if (GetDictionaryValue(answer, "user") is { } winner) FindBrixaClanMateAndRefreshData([winner]);
            callBack();
        }, rest: 0);

    public void OnRequestBrixaClanChatMsgResponse(long msgId, bool isUp, bool isGift, Action callBack,
        Action? failed = null)
    {
        var body = InClub(new() { ["messageId"] = msgId, ["index"] = (long)mBrixaClanMate.index });
        if (isUp) body["isUp"] = true;
        if (isGift) body["isGift"] = true;
        Ask("chatMsgs", "RequestBrixaClanChatMsg", body, reply =>
        {
            Merge(reply, isGift);
            callBack();
        }, failed);
    }

    /// <summary>
    /// The reward itself comes as an event of the reply, over the hall. Elsewhere the server sends it for a way home.
    /// </summary>
    public void OnCollectSeasonRewardResponse()
    {
        if (!DialogManager.IsOpen<Hall.BrixaClanClubMainDialog>()) return;
        var body = new Dict { ["groupId"] = mBrixaClanMate.groupId, ["version"] = Device.Current.Version };
        Guarded(BrixaClanRequest.SeasonReward, "CollectSeasonReward", body, reply =>
        {
            // A hall that is open goes on with the new season and its mission.
            seasonTime = GetLongByKey(reply, "seasonTime", seasonTime);
            ParseStanding(reply);
            ParseBrixaClanMissionTask(reply);
            Bus.Send(ClanMsg.Mission);
        }, rest: 0);
    }
}
