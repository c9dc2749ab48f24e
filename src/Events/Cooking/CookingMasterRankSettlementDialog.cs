/*
 * Shows the place and coins held in the action's data and, on accept, hands a copy of that data
 * with the event's id to the reward choice, which does the collecting.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The place that a round has ended in, and its coins. They are paid with the prizes chosen next.</summary>
public sealed class CookingMasterRankSettlementDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction is not { } action) return;
        Node.Write("ContentPanel/CoinsText", DictionaryUtil.GetLongByKey(action.para, "Coins"));
        var own = AwardNodeManager.CreateAwardNodeByDict(DictionaryUtil.GetDictionaryValue(action.para, "RankReward"));
        Node.Write("ContentPanel/Text", $"You finished in place {DictionaryUtil.GetIntByKey(action.para, "Rank")} "
            + $"and won {own?.Caption()} {own?.InWords().ToLowerInvariant()} and");
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            // Taps in another display state, such as while the dialog closes, are ignored, so the
            // choice isn't opened twice.
            if (MUIDisplayState != UIDisplayState.Normal) return;
            Close();
            Kitchen.Open<CookingMasterChooseRewardDialog>(choice =>
                choice.OnCollectSettlementReward(new(action.para) { ["EventID"] = action.eventID }));
        });
    }
}
