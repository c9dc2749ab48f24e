/*
 * Sells the leftovers in one of two ways, both booked by Book: accept takes the coins offered,
 * spin pays gems for a draw. OnPaid pays at once if the reply holds no draw; otherwise it rolls
 * the wheel to the drawn wedge, and OnWheelRollStop shows the new sum before Pay. wheelCoins is
 * the offer at first and the drawn sum after a spin.
 */
using Game.Shop.Offers;
using Game.Slots.Data;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>
/// What was left at a level's end is sold: for the coins offered, or for gems at what a wheel makes of them. The server
/// draws the wedge when the gems are paid.
/// </summary>
public sealed class CookingMasterLevelWheelDialog : UIDialog
{
    const string Table = "CookingMasterLevelWheel";

    [Child("ContentPanel/Wheel/Turning")] WheelController_Float wheelController = null!;
    [Child("ContentPanel/Prize/Amount/Text")] IncreaseText mCoinsText = null!;
    [Child("ContentPanel/BtnAccept")] Button mBtnAccept = null!;
    [Child("ContentPanel/BtnSpin")] Button spin = null!;

    long wheelCoins, _price;

    public override void InitUI()
    {
        base.InitUI();
        // The event goes as soon as the dialog opens, whichever button is used later.
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        wheelCoins = DictionaryUtil.GetLongByKey(qmAction?.para, "MaterialLevelCoins");
        _price = DictionaryUtil.GetLongByKey(qmAction?.para, "Gems");
        mCoinsText.SetTo(wheelCoins, 0);
        Node.Write("ContentPanel/BtnSpin/GemsPanel/Text", _price);
        mBtnAccept.Clicked.Add(Collect);
        spin.Clicked.Add(Spin);
        var wedges = QMConfig.Instant.GetListValue(CookingMasterManager.Key, Table);
        // After the event's end there are only the coins.
        foreach (var path in new[] { "BtnSpin", "Wheel", "Prize/Text" })
            Node.Switch("ContentPanel/" + path, wedges != null);
        // Accept is wired up by now, so the coins can still be collected without a wheel.
        if (wedges == null) return;
        wheelController.SetWheelData(new RandomStrip<float>(wedges), 1,
            static (text, v) => text.Text = Utilities.TestPercentString(v));
        wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
    }

    void Spin()
    {
        // Gems equal to the price are enough; with fewer, nothing is booked and both buttons stay
        // usable.
        if (UserProfile.Instance.gems < _price)
        {
            GemsNotEnoughDialog.Show();
            return;
        }
        Book(AddCoinType.useGems, new() { ["useGems"] = _price, ["type"] = CookingMasterManager.Key });
    }

    void OnPaid(Dict? reply)
    {
        // Accepting ends here too: a reply without a draw leaves wheelCoins as it was and goes
        // straight to the payout.
        if (DictionaryUtil.GetDictionaryValue(reply, Table) is not { } drawn)
        {
            Pay();
            return;
        }
        UserProfile.Instance.JustSendMessageGems();
        var wedge = DictionaryUtil.GetIntByKey(drawn, "wedge");
        wheelCoins = DictionaryUtil.GetLongByKey(drawn, "coins");
        SetMyBackGroundEffect(Kitchen.Bundle("LevelWheel"), "spin");
        // The wedge is set before the roll starts, as the wheel only plays out a draw that the
        // server has made.
        wheelController.SetData(wheelController.GetWedgeValueByIndex(wedge), wedge);
        wheelController.StartRoll();
    }

    public void OnWheelRollStop()
    {
        SetMyBackGroundEffect(Kitchen.Bundle("LevelWheel"), "stop");
        Node.Switch("Confetti", true);
        // The sum changes 0.4 seconds after the stop and the coins fly at 2; Pay closes the dialog
        // another 2 seconds later.
        this.After(0.4f, () => mCoinsText.SetTo(wheelCoins));
        this.After(2, Pay);
    }

    void Collect() => Book(AddCoinType.CookingMaster, []);

    void Pay()
    {
        Payout.Fly(mCoinsText.Node);
        this.After(2, Close);
    }

    /// <summary>Coins and gems change with the reply, so a failure costs nothing.</summary>
    void Book(AddCoinType reason, Dict para)
    {
        // Both go off together, so that only one of the two offers can be taken; they come back
        // only on failure.
        spin.Interactable = mBtnAccept.Interactable = false;
        (para["EventID"], para["logCoins"]) = (qmAction?.eventID, wheelCoins);
        UserProfile.Instance.IncreaseBalance(0, reason, para, true, new RequestCallback((reply, success) =>
        {
            // With the dialog gone there is nothing left to roll, fly or switch on again.
            if (Destroyed) return;
            if (success) OnPaid(reply);
            else spin.Interactable = mBtnAccept.Interactable = true;
        }));
    }
}
