using Engine.Controls;
using Engine.Graphics;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Actions.Gifts;

/// <summary>
/// The server's comfort for a player without coins: the smallest bet, the coins of its "Reward", and then the shop.
/// </summary>
public sealed class GiveOutOfCoinsRewardDialog : UIDialog
{
    [Child("ContentPanel/CoinsText")] Label coins = null!;
    [Child("ContentPanel/BtnAccept")] Button accept = null!;

    public override void InitUI()
    {
        base.InitUI();
        if (qmAction is { eventID.Length: > 0 } action) EventManager.Instance.RemoveServerEventByID(action.eventID);
        var reward = DictionaryUtil.GetListValue(qmAction?.para, "Reward");
        var gift = BetConfig.GetInstance().GetMinBet()
            + (long)(AwardNodeManager.GetAwardNodeFromRewardListByType(reward, "Coins")?.GetCount() ?? 0);
        var told = new Dict(paras.Concat(MinBetGift.Place()))
        {
            ["outOfCoinEventType"] = DictionaryUtil.GetObject(qmAction?.para, "outOfCoinEventType"),
            ["reward"] = reward,
        };
        coins.Text = Utilities.ThousandSeparatorNumber(gift);
        MonoFun.SetButtonOnClick(accept, () =>
        {
            var request = new WebRequestQMEvent(static _ => OpenShop()).SetTringgerPoint("GiveOutOfCoinsReward");
            Stage.Bus.Send(AddAmount.CollectBonus, accept.Node, PathType.Position, 15);
            UserProfile.Instance.IncreaseBalance(gift, AddCoinType.GiveOutOfCoinsReward, told, showWaitingDailog: true,
                request);
            Close();
        });
    }

    /// <summary>Automatic spins at a bet that he still can't pay then would only open the shop again.</summary>
    static void OpenShop() => MonoFun_Slot.OpenShopWithAction("OutOfCoinsReward", callBack: static () =>
    {
        if (UserProfile.Instance.coin < UserProfile.Instance.currentBetNumber) Stage.Current.Bus.Send("SpinNoMoney");
    });
}
