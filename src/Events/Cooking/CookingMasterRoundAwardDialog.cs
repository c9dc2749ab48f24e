/*
 * Shows the current round's awards over that round's background, writes their coins separately,
 * and passes the base dialog's two callbacks on to the manager's collection request.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Collects the award for all levels, which begins the next round.</summary>
public sealed class CookingMasterRoundAwardDialog : EventRewardDialog
{
    public CookingMasterRoundAwardDialog() => (point, sound) = ("OnCollectCookingMasterRoundAward", "");

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundEffect(Kitchen.Bundle("RoundAward"), "round");
        Show(Kitchen.GetNowRoundAwardList());
        // Takes the first coin award alone; a list without one writes 0.
        Node.Write("ContentPanel/CoinsPanel/CoinsText",
            Awards.FirstOrDefault(Rewards.IsCoins)?.GetCountInLongType() ?? 0);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        Kitchen.CollectRoundAwardRequest(paid, failed);
}
