using System.Collections;
using Engine.Animation;

namespace Events.CoinBoosterDeals;

/// <summary>Reveals a deal's bonus and rolls it onto its coins. They have been paid by then.</summary>
public sealed class CoinBoosterSelectDialog : UIDialog
{
    [Child("ContentPanel/CoinsText")] Label mCoinText = null!;
    [Child("ContentPanel/Box")] Animator box = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    bool _open;

    /// <param name="IsFree">No dialog of a purchase follows, so its coins fly from here.</param>
    public void InitDialog(long defaultCoins, Dict? drawn, bool IsFree)
    {
        var bonus = DictionaryUtil.GetFloatByKey(drawn, "coinsMultiplier");
        var extras = AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(drawn, "reward"),
            sort: false);
        var coins = PackageAmounts.Raised(defaultCoins, bonus);
        Write(defaultCoins);
        MonoFun.FindTextAndSetText(box.Node, "Open/Text", "+" + Utilities.TestPercentString(bonus));
        BtnAccept.Clicked.Add(() =>
        {
            BtnAccept.Interactable = false;
            if (!_open) Run(Reveal());
            else if (!IsFree) ForceClose();
            else
            {
                Rewards.Fly(BtnAccept.Node,
                    [AwardNodeManager.CreateAwardNodeByDict(new Dict { ["Type"] = "Coins", ["Count"] = coins })!,
                        .. extras]);
                this.After(1.2, ForceClose);
            }
        });

        IEnumerator Reveal()
        {
            box.Trigger("open");
            AudioEntity.Instance.PlayEffect("gift");
            yield return Wait.Seconds(0.8);
            AudioEntity.Instance.PlayEffect("Multiplier");
            Tween.Run(0f, 1f, 1, share => Write(defaultCoins + (long)((coins - defaultCoins) * (double)share)),
                owner: this);
            yield return Wait.Seconds(1.1);
            AudioEntity.Instance.PlayEffect("RollEnd1");
            foreach (var extra in extras) Goods.AddMore(extra, Node.Find("ContentPanel/Extras")!, Node);
            MonoFun.FindTextAndSetText(BtnAccept.Node, "Text", "COLLECT");
            _open = BtnAccept.Interactable = true;
        }
    }

    void Write(long coins) => mCoinText.Text = Utilities.ThousandSeparatorNumber(coins);
}
