/*
 * Shows the awards of one finished mission and lets the player take them, with a video as an extra
 * if there are coins to double. InitUI sets up the offer and starts LeftAlone, which may press the
 * accept button. Collect locks the video button while the claim runs, and OnWatchOtherRewardAd
 * pays the video's share separately.
 */
using Game.Lobby;

namespace Events.Missions.Daily;

/// <summary>
/// What a mission has paid. A video doubles its coins. When a spin has brought it up, it collects by itself and the
/// window closes, unless the player touches it.
/// </summary>
public sealed class DailyMissionSettlementDialog : MissionRewardDialog
{
    const string Placement = "OtherReward", Ads = "ContentPanel/BtnAds";

    static readonly System.Numerics.Vector2 BesideAds = new(150, 0);

    bool _watched;

    public override void InitUI()
    {
        base.InitUI();
        var mission = DictionaryUtil.GetIntByKey(qmAction?.para, "mission");
        // Missions are numbered from 1, so with a chain of 6 a 7 means the power mission. Without
        // a node task the comparison is false and the plain number is shown.
        var isPower = mission > DailyMissionManager.Instance.GetMissionNodeTask()?.cTaskCount;
        Node.Write("ContentPanel/Text", $"{(isPower ? "The power mission" : $"Mission {mission}")} is complete!");
        var offered = Awards.Any(Rewards.IsCoins) && IRewardVideos.Current.IsSatisfy(Placement);
        Node.Switch(Ads, offered);
        // Makes room for the video button; OnWatchOtherRewardAd takes the same offset back when
        // that button goes.
        if (offered) BtnAccept.Node.AnchoredPosition += BesideAds;
        Node.OnTap(Ads, () =>
        {
            if (IRewardVideos.Current.IsSatisfy(Placement)) IRewardVideos.Current.Show(Placement, Node);
            else SlotEventPoint.OnVideoOOPS();
        });
        Listen<QMAction>(LevelUpDialog.OnWatchOtherRewardAdMsg, OnWatchOtherRewardAd);
        LeftAlone.Tap(this, BtnAccept);
    }

    /// <summary>A video that is watched after that would pay nothing.</summary>
    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        var ads = Node.Find(Ads)!.Get<Button>()!;
        ads.Interactable = false;
        // The video button comes back on both ways of failing: a claim that never starts returns
        // false, and one that fails later calls Fail.
        if (base.Collect(paid, Fail)) return true;
        ads.Interactable = true;
        return false;

        void Fail()
        {
            ads.Interactable = true;
            failed();
        }
    }

    protected override void OnPaid(Dict? reply)
    {
        foreach (var coins in Awards.Where(Rewards.IsCoins))
            ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace("DailyMissionSettlement", coins.GetCountInLongType());
    }

    void OnWatchOtherRewardAd(QMAction action)
    {
        action.onEnd();
        // _watched lets the extra be paid once, however often the message arrives.
        if (_watched || Awards.FirstOrDefault(Rewards.IsCoins) is not { } coins) return;
        _watched = true;
        // The balance grows by the amount read before the multiplier is doubled; the doubling then
        // changes what the dialog shows.
        UserProfile.Instance.IncreaseBalance(coins.GetCountInLongType(), AddCoinType.awardvideo,
            new Dict { ["source"] = "DailyMission" });
        coins.mCountMultiplier *= 2;
        Node.Switch(Ads, false);
        BtnAccept.Node.AnchoredPosition -= BesideAds;
        Show(Awards);
    }
}
