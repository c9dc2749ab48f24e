using Game.Profile;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A player in the standings, with the share of the pool and a box that shows the prizes.</summary>
public sealed class CookingMasterLoopViewRankItem : Component
{
    /// <summary>By band.</summary>
    static readonly string[] Boxes = ["chest-royal", "chest-royal", "chest-royal", "chest-steel", "chest-steel"];

    protected override void Created() => Node.OnTap("RewardPanel/Box", static () =>
        Kitchen.Open<CookingMasterChooseRewardDialog>(static dialog => dialog.OnCheckSettlementReward()));

    /// <param name="index">In the list; none for the player's own row below it.</param>
    public void OnShowData(Standing user, int? index = null)
    {
        var top = Kitchen.mRankTopCount;
        StandingUI.Show(Node, user.IsOwn ? user with { Name = PersonalDetailManager.GetPlayerName() } : user);
        Get<Image>()!.Style = user.IsOwn ? "rowOwn" : "rowStay";
        Node.Switch("RewardPanel", user.Rank > 0 && user.Rank <= top);
        var prize = CookingMasterData.Instance.totalCoins.Times(Kitchen.GetPrizeRateByRank(user.Rank));
        Node.Write("RewardPanel/CoinsText", Utilities.AbbreviateNumberNoF(prize));
        MonoFun.FindImageAndSetTexture(Node, "RewardPanel/Box",
            Boxes.ElementAtOrDefault(Kitchen.GetImageIndexByRank(user.Rank)) ?? "chest-wood");
        Node.Switch("DivisionUp", index + 1 == top);
        Node.Switch("DivisionDown", index == top);
    }
}
