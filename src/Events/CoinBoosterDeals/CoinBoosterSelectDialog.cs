/*
 * Plays the reveal of one deal as a coroutine that stops for taps. InitDialog reads the drawn
 * bonus and extras from the record, fills both boxes and runs Reveal, which opens the chest, rolls
 * the coins up, opens the gift if there is one and waits for the collecting tap. The buttons only
 * note themselves in _tapped, and Tap waits on that field. The record must hold the draw before
 * InitDialog is called.
 */
using System.Collections;
using Engine.Animation;

namespace Events.CoinBoosterDeals;

/// <summary>
/// Reveals a deal: a chest with the bonus, which rolls onto the coins, and a gift if the deal has an extra. All has
/// been paid by then. A tap on the next of them or on the button opens it.
/// </summary>
public sealed class CoinBoosterSelectDialog : UIDialog
{
    [Child("ContentPanel/CoinsText")] Label mCoinText = null!;
    [Child("ContentPanel/Boxes/BtnLeft")] Button BtnLeft = null!;
    [Child("ContentPanel/Boxes/BtnRight")] Button BtnRight = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    /// <summary>The pictures of the deals' chests, closed and open.</summary>
    public List<string> chests = [], openChests = [];

    Button? _tapped;
    bool _rolls;

    /// <param name="deal">From 0.</param>
    /// <param name="IsFree">No dialog of a purchase follows, so its coins fly from here.</param>
    public void InitDialog(int deal, long defaultCoins, bool IsFree)
    {
        var drawn = CoinBoosterDealsManager.Drawn(deal);
        var bonus = DictionaryUtil.GetFloatByKey(drawn, "coinsMultiplier");
        var extras = AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(drawn, "reward"),
            sort: false);
        // For a paid deal the manager credits a sum worked out by the same call, so both must
        // change together.
        var coins = PackageAmounts.Raised(defaultCoins, bonus);
        Write(defaultCoins);
        MonoFun.FindImageAndSetTexture(BtnLeft.Node, "Box/Closed", chests.ElementAtOrDefault(deal));
        MonoFun.FindImageAndSetTexture(BtnLeft.Node, "Box/Open", openChests.ElementAtOrDefault(deal));
        BtnLeft.Node.Write("Box/Open/Text", "+" + Utilities.TestPercentString(bonus));
        // Without extras the gift box is hidden, and Reveal skips its step.
        BtnRight.Node.ActiveSelf = extras.Count > 0;
        AwardRow.Fill(BtnRight.Node, "Box/Open", extras);
        foreach (var button in (Button[])[BtnLeft, BtnRight, BtnAccept]) button.Clicked.Add(() => _tapped = button);
        Run(Reveal());

        IEnumerator Reveal()
        {
            yield return Open(BtnLeft);
            yield return RollUp(defaultCoins, coins);
            if (extras.Count > 0)
            {
                Node.Write("ContentPanel/Text", "There is a gift too!");
                yield return Open(BtnRight);
            }
            Node.Write("ContentPanel/Text", $"Your coins are boosted by {Utilities.TestPercentString(bonus)}!");
            BtnAccept.Node.Write("Text", "COLLECT");
            yield return Tap(BtnAccept);
            if (IsFree)
            {
                Rewards.Fly(BtnAccept.Node,
                    [AwardNodeManager.CreateAwardNodeByDict(new Dict { ["Type"] = "Coins", ["Count"] = coins })!,
                        .. extras]);
                // Leaves the awards time to fly before the dialog closes.
                yield return Wait.Seconds(1.2);
            }
            ForceClose();
        }
    }

    /// <summary>
    /// Clears the last tap first, so one made during an animation doesn't open the next box.
    /// BtnAccept counts as a tap on whichever box is next, and is disabled again until the
    /// following wait.
    /// </summary>
    IEnumerator Tap(Button next)
    {
        (_tapped, BtnAccept.Interactable) = (null, true);
        yield return Wait.Until(() => _tapped == next || _tapped == BtnAccept);
        BtnAccept.Interactable = false;
    }

    IEnumerator Open(Button button)
    {
        var box = button.Node.Get<Animator>("Box")!;
        box.Trigger("winning");
        yield return Tap(button);
        box.Trigger("open");
        AudioEntity.Instance.PlayEffect("gift");
        yield return Wait.Seconds(0.8);
    }

    IEnumerator RollUp(long from, long to)
    {
        _rolls = true;
        AudioEntity.Instance.PlayRollUp1Effect(0.5f);
        // From 1000 to 1500, half way shows 1250. The cast to double keeps digits of large sums
        // that float would lose.
        Tween.Run(0f, 1f, 1, share => Write(from + (long)((to - from) * (double)share)), owner: this);
        // Slightly longer than the tween's one second, so the final sum is written before the end
        // sound.
        yield return Wait.Seconds(1.05);
        _rolls = false;
        AudioEntity.Instance.StopRollUp1Effect();
        AudioEntity.Instance.PlayRollEnd1Effect();
    }

    protected override void Gone()
    {
        // If the dialog goes away during the roll, RollUp may not reach its own stop, and the
        // sound would play on.
        if (_rolls) AudioEntity.Instance.StopRollUp1Effect();
        base.Gone();
    }

    void Write(long coins) => mCoinText.Text = Utilities.ThousandSeparatorNumber(coins);
}
