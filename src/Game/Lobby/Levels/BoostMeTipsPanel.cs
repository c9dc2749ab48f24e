using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// Tells what a level blast would make of this level, while the buff "BoostMe" runs: when it begins, on entering a
/// machine, and on a tap on the level that no booster answers.
/// </summary>
public sealed class BoostMeTipsPanel : AniTipPanel
{
    sealed class FirstRefresh
    {
        public bool boosterMeFlag;
    }

    static FirstRefresh First => Singleton<FirstRefresh>.getInstance(needClear: false);

    static bool Runs(string buff) => BuffDataManager.Instance.CheckBuffExistByKey(buff);

    protected override void Created()
    {
        base.Created();
        Listen("ClickLevelPanelMsg", () =>
        {
            if (open) CloseTipPanel();
            else if (!BoosterPanel.Answers) Show();
        });
        Listen("OnSceneInit", () =>
        {
            if (PlayContext.Current.Machine != null) Show();
        });
        Listen(BuffDataManager.RefreshBuffMsg, () =>
        {
            var begins = !First.boosterMeFlag && Runs("BoostMe");
            First.boosterMeFlag = Runs("BoostMe");
            // A new level brings it: that is celebrated first, and would cover the tip.
            if (begins) BetweenSpins.RunAlone(() => this.Living()?.Show());
        });
    }

    void Show()
    {
        if (!open && Runs("BoostMe") && !Runs("LevelBlast")) ShowAniTipsPane();
    }

    public override void OpenTipPanel()
    {
        var (level, factor) = (GroupConfig.levelData, GiftFactors.LevelBlast(UserProfile.Instance.lv));
        Node.Write("NormalPanel/Label2", Utilities.ThousandSeparatorNumber(level.exp));
        Node.Write("RewardCoins", BoosterPanel.Coins(level.awardcoin));
        Node.Write("Factor", FormattableString.Invariant($"X{factor} with Level Blast!"));
        base.OpenTipPanel();
    }
}
