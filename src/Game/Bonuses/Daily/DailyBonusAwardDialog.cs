/*
 * Fills the dialog from one row of the day track and offers its reward, sending the whole row
 * along as the update's fields. If the player stays away, accept is clicked for them.
 */
using Game.Slots.Runtime;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>What lay in a chest of the daily bonus.</summary>
public sealed class DailyBonusAwardDialog : BonusRewardDialog
{
    public void DialogInit(Dict continueDayDict)
    {
        bResponseBackButton = false;
        FindTextAndSetText(Node, "ContentPanel/Text",
            $"You have collected on {DictionaryUtil.GetIntByKey(continueDayDict, "nDay")} days!");
        Offer(DictionaryUtil.GetListValue(continueDayDict, "reward"), AddCoinType.dailyAward, continueDayDict);
        BetweenSpins.WhenUnattended(this, 5, BtnAccept.Clicked.Raise);
    }
}
