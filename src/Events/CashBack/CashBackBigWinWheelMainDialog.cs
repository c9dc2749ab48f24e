/*
 * Takes a big win's wheel from the server's result to the paid coins. InitUI finds a kept result
 * in the action's parameters or claims one; InitWheel sets the target wedge and unlocks the
 * buttons. StartRoll then turns the wheel, OnWheelRollStop leads to FlyAnimation, and Collect
 * pays. The coins and the event's id both come from _result, which is set just before the buttons
 * unlock.
 */
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Events.CashBack;

/// <summary>
/// After a big win: a wheel of shares of it. The server draws the share and keeps it until it is collected, so the
/// wheel also comes with its result after a restart.
/// </summary>
public sealed class CashBackBigWinWheelMainDialog : UIDialog
{
    const string BigWinWheel = "BigWinWheel", Sum = "ContentPanel/Prize/";
    const float FlightTime = 0.55f, RollTime = 2;

    [Child("ContentPanel/Wheel/Turning")] WheelController_Float wheelController = null!;
    [Child(Sum + "Sum/Text")] IncreaseText increaseText = null!;
    [Child("ContentPanel/Fly")] Node endBezierObj = null!;
    [Child("ContentPanel/BtnAccept")] Button spin = null!;
    [Child("ContentPanel/BtnStop")] Button stop = null!;
    [Child("ContentPanel/BtnCollect")] Button collect = null!;
    Dict? _result;

    long Coins => DictionaryUtil.GetLongByKey(_result, "coins");

    public override void InitUI()
    {
        base.InitUI();
        spin.Clicked.Add(StartRoll);
        // Stop can also start the wheel: tapped before a spin, it rolls and stops at once. If the
        // wheel cannot start, StartRoll returns at its check and StopRoll still follows.
        stop.Clicked.Add(() =>
        {
            stop.Interactable = false;
            StartRoll();
            wheelController.StopRoll();
        });
        collect.Clicked.Add(Collect);
        // Both stay locked until InitWheel knows the wedge to stop at.
        spin.Interactable = stop.Interactable = false;
        SetBigWinCoins(0, 0);
        // A kept result is used as it is, without a new claim.
        if (DictionaryUtil.GetDictionaryValue(qmAction?.para, BigWinWheel) is { } kept)
        {
            InitWheel(kept);
            return;
        }
        var ask = new Dict { ["receiveType"] = BigWinWheel, ["bigWinCoin"] = BigWinDialog.bigWinCoins };
        // Fills the wheel from the buff while the claim is under way. The outcome is not needed
        // here, because InitWheel calls Show again with the reply's own tap and win.
        Show(DictionaryUtil.GetIntByKey(Registration.WheelBuff?.ExtraData, "Tap"), BigWinDialog.bigWinCoins);
        // After a failure the wheel waits until the player has it sent again.
        new Claim().Send(ask, reply => InitWheel(DictionaryUtil.GetDictionaryValue(reply, BigWinWheel)));
    }

    /// <summary>
    /// Writes the win and loads the wedges for the tap: tap 2 reads the list WheelData2. It returns
    /// false when that list is missing or empty, and the wheel's data then stays as it was.
    /// </summary>
    bool Show(int tap, long bigWinCoin)
    {
        MonoFun.FindTextAndSetText(Node, Sum + "Text1", Utilities.ThousandSeparatorNumber(bigWinCoin));
        if (DictionaryUtil.GetListValue(Registration.Wheel.Config, "CashBackBigWinWheelData", $"WheelData{tap}")
            is not { Count: > 0 } wedges)
            return false;
        wheelController.SetWheelData(new RandomStrip<float>(wedges), 1,
            static (text, v) => text.Text = Utilities.TestPercentString(v));
        return true;
    }

    /// <summary>Without a result it closes: a wheel that is owed comes again by itself.</summary>
    void InitWheel(Dict? result)
    {
        // The reply can arrive after the dialog has gone or while it is going.
        if (Destroyed || MUIDisplayState == UIDisplayState.Showouting) return;
        if (result == null
            || !Show(DictionaryUtil.GetIntByKey(result, "Tap"), DictionaryUtil.GetLongByKey(result, "bigWinCoin")))
        {
            ForceClose();
            return;
        }
        _result = result;
        var wedge = DictionaryUtil.GetIntByKey(result, "wedge");
        // The value is read from the wheel itself, so Show must have loaded the wedges first.
        wheelController.SetData(wheelController.GetWedgeValueByIndex(wedge), wedge);
        wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
        spin.Interactable = stop.Interactable = true;
        BetweenSpins.WhenUnattended(this, 4, StartRoll);
    }

    void StartRoll()
    {
        // The spin button, the stop button and the unattended call all lead here, and this check
        // turns away a roll that may not start.
        if (!wheelController.CheckRollState()) return;
        spin.Interactable = false;
        AudioEntity.Instance.PlayEffect("wheel_spin");
        wheelController.StartRoll();
    }

    void OnWheelRollStop()
    {
        stop.Interactable = false;
        AudioEntity.Instance.PlayEffect("WheelWin");
        MonoFun.FindAnimatorSetTrigger(Node, "ContentPanel/Wheel/Won", "win");
        this.After(0.5, FlyAnimation);
    }

    /// <summary>The share flies from its wedge into the sum.</summary>
    void FlyAnimation()
    {
        var share = Utilities.TestPercentString(wheelController.GetTargetWedgeValue());
        MonoFun.FindTextAndSetText(endBezierObj, "", share);
        new FlyBezier(endBezierObj) { timeRange = new(FlightTime) }
            .CreateCoinBezierFrom(Node.Find("ContentPanel/Wheel/Fly"), Node.Find(Sum + "Text2"), null, 1);
        // The wait equals the flight's time range, so the text and the sum change as the share
        // lands.
        this.After(FlightTime, () =>
        {
            AudioEntity.Instance.PlayEffect("BonusAdd");
            MonoFun.FindTextAndSetText(Node, Sum + "Text2", share);
            MonoFun.FindSceneObjectAndSetActive(Node, "Confetti", true);
            SetBigWinCoins(Coins, RollTime);
            (spin.Node.ActiveSelf, stop.Node.ActiveSelf, collect.Node.ActiveSelf) = (false, false, true);
            // The sum takes 2 to roll and 2 more are added, so the unattended collect is given 4.
            BetweenSpins.WhenUnattended(this, RollTime + 2, Collect);
        });
    }

    void SetBigWinCoins(long coins, float t) => increaseText.SetTo(coins, t);

    void Collect()
    {
        // The button's state also guards the payment: whichever comes second, the tap or the
        // unattended call, returns here before the balance is raised again.
        if (!collect.Interactable) return;
        collect.Interactable = false;
        var id = DictionaryUtil.GetDictStringByKey(_result, "EventID");
        EventManager.Instance.RemoveServerEventByID(id);
        UserProfile.Instance.IncreaseBalance(Coins, AddCoinType.activity, new Dict { ["EventID"] = id }, true);
        Payout.Fly(collect.Node, 10);
        if (!StaysForSum(increaseText)) Close();
    }
}
