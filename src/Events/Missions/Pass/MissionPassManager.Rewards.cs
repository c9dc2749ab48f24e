/*
 * Works out which rewards wait, has them collected, and shows the news of levels, pass and chest.
 * A claim goes from OnSingleLevel or OnBtnCollectAllClick through Collect, which opens the dialog,
 * to Send, which reports the places and reads the reply. News starts from the flags that the
 * parser raises: first the level or the pass, then the chest, then the LevelsBought message.
 * Places count from 0, so a place is its level less 1.
 */
namespace Events.Missions.Pass;

public sealed partial class MissionPassManager
{
    /// <summary>
    /// As a place this is level 7.
    /// </summary>
    const int TracedPlace = 6;

    /// <summary>
    /// A reward as it is paid: its hourly bonuses are those of the moment when the level was reached.
    /// </summary>
    public List<AwardNode> Awards(MissionChallengeLv level, bool paid)
    {
        var awards = AwardNodeManager.RewardObjectListToAwardNode(level.Reward(paid), sort: false);
        // The list has one entry for each level, from level 1. With 5 entries, level 5 takes entry
        // 4, while level 6 has no bonus fixed yet and keeps its "HCoins" unconverted.
        if (level.lv > Player.hourlyBonusList.Count) return awards;
        var hourly = Player.hourlyBonusList[level.lv - 1];
        return awards.ConvertAll(award => award.Type != "HCoins" ? award : AwardNodeManager.CreateAwardNodeByDict(
            new() { ["Type"] = "Coins", ["Count"] = (long)CoinAwards.Hourly(award.Count, hourly) })!);
    }

    public List<AwardNode> GetMyCollectAllRewardList() =>
        [.. Awards(IsBuyUnlock() ? Waiting(paid: true) : [], paid: true), .. Awards(Waiting(paid: false), paid: false)];

    public void OnSingleLevel(int lv, bool IsBuy) => Collect(IsBuy ? [] : [lv - 1], IsBuy ? [lv - 1] : []);

    public void OnBtnCollectAllClick() => Collect(Waiting(paid: false), IsBuyUnlock() ? Waiting(paid: true) : []);

    /// <summary>Whether the level has risen since this was last asked.</summary>
    public bool TakeLevelUp()
    {
        (var risen, MissionPassLevelUpNow) = (MissionPassLevelUpNow, false);
        return risen;
    }

    public void CheckMissionPass(Purchased purchased)
    {
        // After a purchase of something else the flags stay raised for a later caller.
        if (!purchased.Sku.name.StartsWith(Key, StringComparison.Ordinal)) return;
        (var bought, MissionPassUnlockNow) = (MissionPassUnlockNow, false);
        // TakeLevelUp runs in each case, so one screen that tells both news also uses up both
        // flags.
        var screen = (bought, TakeLevelUp()) switch
        {
            (true, true) => "MissionPassUnlockAndLvUpDialog",
            (true, false) => "MissionPassUnlockDialog",
            (false, true) => LevelUpScreen,
            _ => null,
        };
        if (screen != null) purchased.Add(99, step => ShowNews(screen, step.onEnd));
    }

    public void ShowMissionPassLvUpDialog()
    {
        if (TakeLevelUp()) ShowNews(LevelUpScreen, null);
    }

    public void DoCheckUnlockMissionBoxNow(Action callBack)
    {
        // The callback runs either way, at once or when the chest's dialog closes, so callers can
        // chain on it. Taking the flag also resets IsGuideEnd, which lets the guide to the chest
        // play.
        if (!MissionChestUnlockNow)
        {
            callBack();
            return;
        }
        (MissionChestUnlockNow, IsGuideEnd) = (false, false);
        MissionViews.Open<UIDialog>("MissionChestUnlockDialog", Bundle(Unlock), null, callBack);
    }

    string LevelUpScreen => IsBuyUnlock() ? "MissionPassLvUpDialog1" : "MissionPassLvUpDialog";

    void ShowNews(string screen, Action? callBack) => MissionViews.Open<UIDialog>(screen, Bundle(Unlock), null, () =>
        DoCheckUnlockMissionBoxNow(() =>
        {
            callBack?.Invoke();
            // Sent last, because the track's tab answers with a glide that can start the guide,
            // and no news should lie over that.
            Stage.Current.Bus.Send(MissionMsg.LevelsBought);
        }));

    /// <summary>
    /// Places of the reached levels that aren't collected. One whose award the player can't use yet waits.
    /// </summary>
    List<int> Waiting(bool paid) => [.. Enumerable.Range(0, Math.Min(Player.lv, MissionChallengeLvList.Count))
        .Except(paid ? Player.pReward : Player.fReward)
        .Where(place => Awards([place], paid).TrueForAll(static award => award.IsUnlock()))];

    /// <summary>
    /// An extra is paid only if its level was done in time. doneLimitLvList holds levels, not
    /// places, hence the added 1: place 4 looks for level 5.
    /// </summary>
    List<AwardNode> Awards(List<int> places, bool paid) =>
    [
        .. from place in places
           let extra = Player.doneLimitLvList.Contains(place + 1) ? GetMissionChallengeTimeLimitLvByLv(place + 1) : null
           from level in new[] { MissionChallengeLvList[place], extra }
           where level != null
           from award in Awards(level, paid)
           select award,
    ];

    void Collect(List<int> free, List<int> paid)
    {
        // Without the pass the dialog shows the paid awards that wait, as something to be had, but
        // the claim still sends just the lists given here.
        var (freeAwards, paidAwards) = (Awards(free, false), Awards(IsBuyUnlock() ? paid : Waiting(paid: true), true));
        if (free.Count + paid.Count == 0) return;
        // The kind picks the dialog's layout. Without the pass, a free claim is "FreeAndLock" when
        // paid awards wait and "Free" when none do.
        var kind = paidAwards.Count == 0 ? "Free" : !IsBuyUnlock() ? "FreeAndLock" : free.Count > 0 ? "All" : "Buy";
        MissionViews.Open<MissionPassCollectRewardDialog>($"MissionPassCollect{kind}RewardDialog",
            Bundle("MissionPassCollect"),
            dialog => dialog.Init(freeAwards, paidAwards, answered => Send(free, paid, answered)));
    }

    void Send(List<int> free, List<int> paid, Action<Dict?> answered)
    {
        Dict fields = new() { ["fReward"] = free.ConvertAll(static place => (object?)place) };
        // Not by the pass: the season may have ended since, and that isn't to look like a success.
        if (paid.Count > 0) fields["pReward"] = paid.ConvertAll(static place => (object?)place);
        MissionViews.Report(AddCoinType.MissionPass, fields, reply =>
        {
            // A failed claim has no reply and isn't traced.
            if (reply != null && free.Concat(paid).Contains(TracedPlace))
            {
                CloudReport.SendEventLog("af_mission_lvl7");
                AdjustEventConstants.MissionLv7();
            }
            // The new record is read before the dialog goes on, so what follows finds these places
            // already collected if the reply lists them.
            ParseMissionPassPlayerDataAndSendRefreshMsg(reply);
            answered(reply);
        });
    }
}
