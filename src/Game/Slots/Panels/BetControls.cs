/*
 * Shows the bet and lets buttons change it through BetConfig. The text and the step buttons each
 * listen for the bet messages, and the text then reads the amount from the user's profile. Buttons
 * that reach the top go through BetText.ToTheTop, whose message makes the text sparkle. The
 * maximum and ultra buttons trade places according to UltraBetManager.
 */
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The bet as the player sees it; it sparkles when the bet goes to the top.</summary>
public class BetText : Component
{
    /// <summary>Sent when a button takes the bet to the top of the ladder.</summary>
    public const string SetMaxBetMsg = "SetMaxBetMsg";

    List<Particles> mParticleSystemArray = [];
    Label? betText;

    protected override void Created()
    {
        // Gathered once: particles added beside the text later don't sparkle.
        if (Node.Parent is { } parent) mParticleSystemArray = parent.GetAllBelow<Particles>();
        betText = Get<Label>();
        SetBetText();
        Listen(SlotControllerConstants.OnBetChange, SetBetText);
        Listen(SlotControllerConstants.OnInitBet, SetBetText);
        // The amount comes with the message and may differ from the profile's bet, which the next
        // OnBetChange or OnInitBet writes again.
        Listen<long>(SlotControllerConstants.SetBetMsg, OnSetBetMsg);
        Listen(SetMaxBetMsg, OnSetMaxBetMsg);
    }

    public void SetBetText() => OnSetBetMsg(UserProfile.Instance.currentBetNumber);
    public void OnSetBetMsg(long bet) => MonoFun.SetText_text(betText, Utilities.ThousandSeparatorNumber(bet));

    public void OnSetMaxBetMsg()
    {
        foreach (var sparkle in mParticleSystemArray)
            if (sparkle.Exists()) sparkle.Play();
    }

    /// <summary>What the buttons do that go to the top.</summary>
    internal static void ToTheTop(Stage stage, Action change)
    {
        // Sound and message come before the change, so whoever hears SetMaxBetMsg can't count on
        // the new bet yet.
        AudioManager.Instance.PlayEffectAudio("BetMax");
        stage.Bus.Send(SetMaxBetMsg);
        change();
    }
}

/// <summary>Rests where the bet can't go on its way.</summary>
public abstract class BetStepButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnBetChange, Refresh);
        Listen(SlotControllerConstants.OnInitBet, Refresh);
    }

    /// <summary>
    /// Sets the button's state at the start, without waiting for a bet message.
    /// </summary>
    protected override void Started() => Refresh();
}

public class BetAddButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanRise();

    protected override void Created()
    {
        base.Created();
        OnClick(() => BetConfig.GetInstance().NextBetting(top =>
        {
            // NextBetting does the change itself, so ToTheTop gets an empty action and adds only
            // the sound and the sparkle.
            if (top) BetText.ToTheTop(Stage, static () => { });
            else AudioManager.Instance.PlayEffectAudio("Bet+");
        }));
    }
}

/// <summary>
/// A step down has the same sound wherever it ends.
/// </summary>
public class BetSubButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanFall();

    protected override void Created()
    {
        base.Created();
        OnClick(static () =>
        {
            AudioManager.Instance.PlayEffectAudio("Bet-");
            BetConfig.GetInstance().PrevBetting();
        });
    }
}

/// <summary>Gives its place to the <see cref="UltraBetButton"/> while that bet is open.</summary>
public class BetMaxButton : BetStepButton
{
    protected override bool IsUseful => BetConfig.GetInstance().CanRise();

    protected override void Created()
    {
        base.Created();
        // Decides only how the button begins; later the message can hide it, and nothing in this
        // class shows it again.
        Node.ActiveSelf = !UltraBetManager.Instance.IsOpenUltraBet();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnHideMaxButton);
        OnClick(() =>
        {
            var bets = BetConfig.GetInstance();
            // At the highest index a click does nothing, not even the sound.
            if (bets.GetMaxIndexForCurrentLevel() != bets.GetCurrentBetIndex()) BetText.ToTheTop(Stage, () => bets.MaximumBetting());
        });
    }

    void OnHideMaxButton() => Node.ActiveSelf = false;
}

/// <summary>
/// The counterpart of BetMaxButton: the same test and the same message, with the opposite result.
/// </summary>
public class UltraBetButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        Node.ActiveSelf = UltraBetManager.Instance.IsOpenUltraBet();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnShowUltraButton);
        OnClick(() => BetText.ToTheTop(Stage, static () =>
        {
            BetConfig.GetInstance().UtraBetting();
            UltraBetManager.Instance.UseUltraBet();
        }));
    }

    void OnShowUltraButton() => Node.ActiveSelf = true;
}
