using System.Collections;
using Engine.Graphics;
using Game.Actions.Awards;
using Game.Features.Kit;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>One day of the week, with its awards.</summary>
public sealed class DailyItem : Component
{
    Dict _row = [];
    bool _raises;

    /// <summary>What has raised today's coins.</summary>
    float _factor = 1;

    public List<AwardNode> Awards => AwardNodeManager.RewardObjectListToAwardNode(mRewardList, sort: false);

    static float VipFactor => Math.Max(1, Perks.Vip("DailyBonusAddition"));

    List<object?>? mRewardList => DictionaryUtil.GetListValue(_row, "reward");

    /// <param name="ahead">
    /// So many days after today. Those that are past or come after the double days aren't doubled.
    /// </param>
    public void RefreshUI(int day, int ahead, Dict? row)
    {
        _row = row?.Copy() ?? [];
        var doubled = ahead >= 0 && GroupConfig.GetInt("doubleDailyBonusDay", -1) > ahead;
        if (doubled) Raise("Coins", 2);
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(mRewardList);
        FindTextAndSetText(Node, "Day/Text", $"DAY {day}");
        FindSceneObjectAndSetActive(Node, "Double", doubled);
        FindSceneObjectAndSetActive(Node, "NormalPanel/SilverKey", Neighbours.LuckyVaultRuns());
        ShowAwards();
    }

    public void ShowState(bool done, bool waiting)
    {
        FindSceneObjectAndSetActive(Node, "DonePanel", done);
        FindSceneObjectAndSetActive(Node, "Light", waiting);
        if (waiting)
        {
            FindTextAndSetText(Node, "Day/Text", "TODAY");
            Node.Get<Image>("Frame")!.Palette = "stars1";
            FindAnimatorSetTrigger(Node, "", "pulse");
        }
        else FindAnimatorSetTrigger(Node, "", "rest");
        FindSceneObjectAndSetActive(Node, "NormalPanel", waiting);
        var vip = FindSceneObjectAndSetActive(Node, "NormalPanel/Vip", VipFactor > 1);
        FindTextAndSetText(vip, "Text", Utilities.TestPercentString(VipFactor));
        _raises = waiting && VipFactor > 1;
    }

    /// <summary>The dialog lays its days out while it is hidden still, and there no routine runs.</summary>
    protected override void Started()
    {
        base.Started();
        if (_raises) Run(RefreshVipUI());
    }

    IEnumerator RefreshVipUI()
    {
        yield return Wait.Seconds(0.7f);
        if (_factor > 1) yield break;
        yield return BonusViews.FlyFactor(Node.Find("NormalPanel/Vip"), Node.Find("Coins"),
            Utilities.TestPercentString(VipFactor));
        RefreshVipAward();
    }

    /// <summary>The VIP level raises today's coins; a new level raises them further.</summary>
    public void RefreshVipAward()
    {
        FindSceneObjectAndSetActive(Node, "NormalPanel/Vip", false);
        Raise("HCoins", VipFactor / _factor);
        _factor = VipFactor;
        ShowAwards();
    }

    /// <summary>Today's coins as they were paid: a new level would pay more.</summary>
    /// <param name="coins">0 until the next sign-up tells them.</param>
    public void ShowPaid(long coins)
    {
        if (coins > 0) FindTextAndSetText(Node, "Coins", BonusViews.Coins(coins));
        else RefreshVipAward();
    }

    /// <summary>What the collect reports.</summary>
    public Dict Fields() => AwardNodeManager.GetAwardNodeFromRewardListByType(mRewardList, "HCoins") is { } coins
        ? new(_row) { ["logCoins"] = coins.GetCountInLongType() }
        : _row;

    void Raise(string kind, double factor) => AwardNodeManager.FindAwardDictFromRewardObjectListAndDoAction(
        mRewardList, kind,
        award => award["Count"] = CoinAwards.Raise(DictionaryUtil.GetDoubleByKey(award, "Count"), factor));

    /// <summary>The coins are the tile's picture and amount; the other awards stand beside them.</summary>
    void ShowAwards()
    {
        var awards = Awards;
        FindTextAndSetText(Node, "Coins",
            BonusViews.Coins(awards.Where(Rewards.IsCoins).Sum(static coins => coins.GetCountInLongType())));
        AwardRow.Fill(Node, "Extras", awards.Where(static award => !Rewards.IsCoins(award)));
    }
}
