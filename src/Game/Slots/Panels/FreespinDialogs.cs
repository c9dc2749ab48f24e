/*
 * Announces free spins at their start, when more are added and at their end. InitUI finds the
 * controls, after which the caller sets the numbers through SetFreespinNum. Closing the start or
 * end dialog tells the machine's reels animation, which carries on from there. Moments within a
 * dialog's clips reach the caller through a relay component on its "Animation" node, and the super
 * variants add rows for boosts.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Announces won free spins.</summary>
public class FreespinStartDialog : UIDialog, IFreespinDialog
{
    /// <summary>Seconds until it closes by itself, where it has no button.</summary>
    public float delayTime = 4;

    public SlotController? slotController => SlotController.Current;

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("FreeSpinIn");
        // Dialogs come in two layouts, so the second path is tried where the first has no button.
        // If neither has one, CloseAfter gets null and lets the dialog close by itself.
        var accept = MonoFun.SetButtonOnClick(Node.Get<Button>("Animation/BtnAccept/") ?? Node.Get<Button>("Animation/ContentPanel/BtnAccept"), Close);
        FeatureDialogs.CloseAfter(this, accept, delayTime);
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    public virtual void SetFreespinNum(int spinNum)
    {
        var number = $"{spinNum}";
        var first = MonoFun.FindTextAndSetText(Node, "Animation/Text/", number);
        var second = MonoFun.FindTextAndSetText(Node, "Animation/Text/Add/", number);
        // The other layout's label is written only if neither of the first two was found.
        if (first == null && second == null) MonoFun.FindTextAndSetText(Node, "Animation/ContentPanel/Text/", number);
    }

    public override void Close()
    {
        base.Close();
        // Told after the base has closed the dialog, and skipped if no machine is open or its
        // controller is gone.
        slotController?.machineGameState?.machineController.Living()?.reelsAnimation.OnFreespinStartDialogClose();
    }

    /// <summary>
    /// Dropped without a word if the "Animation" node has no relay, so the callback can't be relied
    /// on to run. A second call replaces the first callback.
    /// </summary>
    public void FreespinInAnimation(Action callback) => FeatureDialogs.Relay<FreespinStartAnimation>(this)?.FreespinInCallBack = callback;
    public void FreespinOutAnimation(Action callback) => FeatureDialogs.Relay<FreespinStartAnimation>(this)?.FreespinOutCallBack = callback;
}

/// <summary>Further spins during free spins.</summary>
public class FreespinAppendDialog : UIDialog, IFreespinDialog
{
    public Label? numText, numText2;
    public Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        // A button assigned beforehand takes precedence over the one at this path.
        BtnAccept ??= Node.Get<Button>("Animation/BtnAccept");
        MonoFun.SetButtonOnClick1(BtnAccept, Close);
        AudioEntity.Instance.PlayEffect("BonusIn");
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    public void SetFreespinNum(int spinNum)
    {
        var number = $"+{spinNum}";
        MonoFun.SetText_text(numText, number);
        MonoFun.SetText_text(numText2, number);
    }
}

/// <summary>What the free spins have brought.</summary>
public class FreespinEndDialog : UIDialog, IFreespinEndDialog
{
    /// <summary>Seconds until it closes by itself, where it has no button.</summary>
    const float Stay = 4;

    public float rollingUpDuration = 3.5f;

    IncreaseText? winCoinText;
    /// <summary>
    /// True at rest. FeatureDialogs.Count sets it to false when a count with sound begins and to
    /// true when that count ends; a silent count leaves it true.
    /// </summary>
    bool isCompleteEffect = true;

    public override void InitUI()
    {
        // Found before base.InitUI, so that the base already has the button; this class attaches
        // no click of its own.
        BtnClose ??= Node.Get<Button>("Animation/BtnAccept/") ?? Node.Get<Button>("Animation/ContentPanel/BtnAccept");
        base.InitUI();
        FeatureDialogs.CloseAfter(this, BtnClose, Stay);
        winCoinText = FeatureDialogs.Number(this, "Animation/CoinFrame/WinCoin/", "CoinsText/", "Animation/CoinsText/", "Animation/ContentPanel/CoinsText/");
        // Shows 0 until SetWinCoin starts the roll, instead of the text that the layout came with.
        MonoFun.FindTextAndSetText(winCoinText?.Node, "", "0");
        AudioEntity.Instance.PlayEffect("Settlement");
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "idle");
    }

    /// <summary>
    /// InitUI must have run, since it finds the text that rolls. The number of spins goes to each
    /// of the three paths that has a label, unlike in the start dialog, where the last path is only
    /// a fallback.
    /// </summary>
    public void SetFreespinNum(int spinNum, long winCoins, bool flag)
    {
        SetWinCoin(winCoins, flag);
        var number = $"{spinNum}";
        foreach (var path in (ReadOnlySpan<string>)["Animation/SpinNum/", "Animation/SpinNum/Add", "SpinNum"]) MonoFun.FindTextAndSetText(Node, path, number);
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(Node.Name, winCoins);
    }

    /// <param name="flag">With the sound of counting.</param>
    public void SetWinCoin(long tgtCoins, bool flag) => FeatureDialogs.Count(winCoinText, tgtCoins, rollingUpDuration, flag, done => isCompleteEffect = done);

    protected override void Gone()
    {
        // Still false if the dialog goes while the count sounds, so the rolling sound is stopped
        // and the closing chord played here. After a finished count it is true, which keeps the
        // chord from sounding twice.
        if (!isCompleteEffect) FeatureDialogs.EndCounting();
        base.Gone();
    }

    public override void Close()
    {
        base.Close();
        SlotController.Current?.machineGameState?.machineController.Living()?.reelsAnimation.OnFreespinEndDialogClose();
    }

    /// <summary>
    /// Asks for FreespinEndAnimation, so a plain FreespinStartAnimation on the node doesn't serve
    /// this dialog.
    /// </summary>
    public void FreespinInAnimation(Action callback) => FeatureDialogs.Relay<FreespinEndAnimation>(this)?.FreespinInCallBack = callback;
    public void FreespinOutAnimation(Action callback) => FeatureDialogs.Relay<FreespinEndAnimation>(this)?.FreespinOutCallBack = callback;
}

/// <summary>Also tells which boosts the free spins have.</summary>
public class SuperFreespinStartDialog : FreespinStartDialog
{
    /// <summary>Pictures for a boost that is met, and for one that isn't.</summary>
    public string ok = "", notOk = "";

    /// <summary>
    /// Replaces the base version without calling it, so only "Animation/Count" gets the number.
    /// </summary>
    public override void SetFreespinNum(int spinNum) => MonoFun.FindTextAndSetText(Node, "Animation/Count", $"{spinNum}");
    /// <summary>
    /// With three boosts, rows 1 to 3 get a picture and rows 4 to 6 are hidden. If either picture
    /// has no name, the rows stay untouched.
    /// </summary>
    public void InitBuff(List<bool> buffList) => FeatureDialogs.ShowBoosts(Node, buffList, ok, notOk);
}

/// <inheritdoc cref="SuperFreespinStartDialog"/>
public class SuperFreespinEndDialog : FreespinEndDialog
{
    /// <inheritdoc cref="SuperFreespinStartDialog.ok"/>
    public string ok = "", notOk = "";

    public void InitBuff(List<bool> buffList) => FeatureDialogs.ShowBoosts(Node, buffList, ok, notOk);
}

/// <summary>Passes on the moments that a dialog's own clips call.</summary>
public class FreespinStartAnimation : Component
{
    /// <summary>
    /// Holds one callback, so setting it again replaces the former one.
    /// </summary>
    public Action? FreespinInCallBack { get; set; }
    public Action? FreespinOutCallBack { get; set; }

    /// <summary>
    /// Does nothing if no callback was set, so a clip may call it in a dialog that nobody listens
    /// to.
    /// </summary>
    public void FreespinInAnimation() => FreespinInCallBack?.Invoke();
    public void FreespinOutAnimation() => FreespinOutCallBack?.Invoke();
}

/// <inheritdoc cref="FreespinStartAnimation"/>
public class FreespinEndAnimation : FreespinStartAnimation;
