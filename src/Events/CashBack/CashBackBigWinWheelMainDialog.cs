using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Events.CashBack;

/// <summary>
/// After a big win: a wheel of shares of it. The share and its coins are fixed before the wheel turns.
/// </summary>
public sealed class CashBackBigWinWheelMainDialog : UIDialog
{
    [Child("ContentPanel/Wheel/Turning")] WheelController_Float wheelController = null!;
    [Child("ContentPanel/Prize/Amount/Text")] IncreaseText increaseText = null!;
    [Child("ContentPanel/BtnAccept")] Button spin = null!;
    [Child("ContentPanel/BtnStop")] Button stop = null!;
    [Child("ContentPanel/BtnCollect")] Button collect = null!;

    long bigWinCoin, _payout;

    /// <summary>
    /// A wedge, by weight, among those that the size of the win allows; among all when it allows none.
    /// </summary>
    /// <param name="caps">The highest share by ranges of bets, such as "10-50": above 10 and up to 50.</param>
    public static int Draw(RandomStrip<float> table, Dict? caps, long win, long bet)
    {
        var cap = Utilities.CastValueFloat(
            caps?.FirstOrDefault(range => Utilities.StringToListInt(range.Key, '-') is [var a, var b, ..]
            && win > (Int128)bet * a && win <= (Int128)bet * b).Value);
        var wedges = Enumerable.Range(0, table.Count).ToList();
        var above = wedges.FindAll(i => table.GetValue(i) > cap);
        if (above.Count == wedges.Count) above.Clear();
        var allowed = new RandomStrip<float>(table, above);
        allowed.GetAndCreateOne();
        return wedges.Except(above).ElementAt(allowed.resultStartAtReel);
    }

    public override void InitUI()
    {
        base.InitUI();
        bigWinCoin = SlotController.Current == null ? 0 : BigWinDialog.bigWinCoins;
        increaseText.SetTo(bigWinCoin, 0);
        spin.Clicked.Add(() =>
        {
            Offer(stop);
            AudioEntity.Instance.PlayEffect("wheel_spin");
            wheelController.StartRoll();
        });
        stop.Clicked.Add(() =>
        {
            stop.Interactable = false;
            wheelController.StopRoll();
        });
        collect.Clicked.Add(Collect);
        Offer(InitWheel() ? spin : collect);
    }

    bool InitWheel()
    {
        var (config, tap) = (Registration.Wheel.Config,
            DictionaryUtil.GetIntByKey(Registration.WheelBuff?.ExtraData, "Tap"));
        if (DictionaryUtil.GetListValue(config, "CashBackBigWinWheelData",
            $"WheelData{tap}") is not { Count: > 0 } wedges)
            return false;
        var table = new RandomStrip<float>(wedges);
        var wedge = Draw(table, DictionaryUtil.GetDictionaryValue(config, "Condition"), bigWinCoin,
            UserProfile.Instance.currentBetNumber);
        _payout = PackageAmounts.Share(bigWinCoin, table.GetValue(wedge));
        wheelController.SetWheelData(table, 1, static (text, v) => text.Text = Utilities.TestPercentString(v));
        wheelController.SetData(table.GetValue(wedge), wedge);
        wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
        return true;
    }

    void Offer(Button one)
    {
        foreach (var button in (ReadOnlySpan<Button>)[spin, stop, collect]) button.Node.ActiveSelf = button == one;
    }

    void OnWheelRollStop()
    {
        AudioEntity.Instance.PlayEffect("WheelWin");
        MonoFun.FindSceneObjectAndSetActive(Node, "Confetti", true);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Prize/Label", "You get on top");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Prize/Text",
            $"{Utilities.TestPercentString(wheelController.GetTargetWedgeValue())} of {Utilities.ThousandSeparatorNumber(bigWinCoin)}");
        increaseText.SetTo(0, 0);
        increaseText.SetTo(_payout, 2);
        Offer(collect);
    }

    void Collect()
    {
        collect.Interactable = false;
        UserProfile.Instance.IncreaseBalance(_payout, AddCoinType.activity, null, true);
        Payout.Fly(collect.Node, 10);
        Close();
    }
}
