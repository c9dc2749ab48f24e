/*
 * Turns the wheel to a wedge drawn beforehand and presents its prize. OnEnterGame shows the hint
 * and the multiplier, a tap or swipe starts the wheel, and OnWheelEnd leads to a jackpot, free
 * spins or the cash dialog, each of which ends in OnGameEnd. Coins and free spins stand as drawn;
 * a jackpot is valued again when it is shown.
 */
using Engine.Input;

namespace Themes.Wheels.RodaVudez;

/// <summary>
/// The wagon wheel of thirty wedges: coins, jackpots and free spins. A swipe turns it, and so does a tap.
/// </summary>
public class RodaVudezWheelGame : WheelBonusGame, IDraggable
{
    [Child("Times")] Node times = null!;
    [Child("Pools")] Node TopWintable = null!;
    [Child("SpinBtn")] Node hint = null!;
    [Child("SpinWheelPanel")] Button panel = null!;

    RodaVudezBonusData Rules => (RodaVudezBonusData)GetBonusGameData()!;

    public bool Draggable => panel.Interactable;

    public override void OnGameAwake() => jackpotText = TopWintable.GetAllBelow<IncreaseText>();

    public override void TranIn()
    {
        // Set before the base call, so that the base finds the whole panel as its spin button.
        spinBtn = panel;
        base.TranIn();
    }

    /// <summary>
    /// The start of a swipe is enough; its length and direction are not read.
    /// </summary>
    public void OnDragBegin(Touch touch) => Press();

    public override RandomStrip<int>? WheelData() => Rules.GetWheel(Data);

    /// <summary>
    /// Undoes the coding of the wedges: −5 is free spins, and −2 is jackpot 1.
    /// </summary>
    public override void ChangeText(Label text, double v)
    {
        if (v >= 0) base.ChangeText(text, v);
        else if (v == RodaVudezBonusData.FreeSpins) text.Text = $"{Rules.FreespinTimes} FREE";
        else text.WriteJackpot((int)-v - 1);
    }

    public override void OnEnterGame()
    {
        (hint.ActiveSelf, times.ActiveSelf) = (true, Data.awardProcess.m > 1);
        times.Get<Label>("Text")!.Text = $"COIN PRIZES ×{Data.awardProcess.m}";
        base.OnEnterGame();
    }

    public override void StartWheel()
    {
        hint.ActiveSelf = false;
        base.StartWheel();
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        var award = Rules.Award;
        if (award.j >= 0) WinJackpot(award);
        else if (award.vs == RodaVudezBonusData.FreeSpins) this.After(2, WinFreespins);
        else this.After(2, ShowBonusCashDialog);
    }

    /// <summary>
    /// The amount already includes the multiplier, so the extra line explains it and adds nothing.
    /// </summary>
    public override void ShowBonusCashDialog() => MachineDialogs.Open(machineController, nameof(BonusCashDialog), this,
        dialog =>
        {
            CountUp(dialog);
            if (Data.awardProcess.m > 1) dialog.SetLine($"WITH THE FREE SPIN'S ×{Data.awardProcess.m}");
        }, OnGameEnd);

    // The pool has grown since the draw.
    void WinJackpot(RodaVudezBonusAward award)
    {
        // Replaces the drawn value instead of adding to it, and leaves the multiplier out, as
        // CreateGameAward does. It comes before the delayed call below, which reads WinCoins.
        award.v = Data.GetJackpotAwardWithCoins(award.j);
        TopWintable.LightPool(award.j, true);
        this.After(1, () => this.ShowJackpot(award.j, WinCoins, () =>
        {
            TopWintable.LightPool(award.j, false);
            OnGameEnd();
        }, last: true));
    }

    /// <summary>
    /// Announces only: the spins were granted in TurnWheel, from the same FreespinTimes.
    /// </summary>
    void WinFreespins() => this.AnnounceFreespins(Rules.FreespinTimes, () =>
    {
        Sounds.PlayEffect("FreeSpinStar");
        OnGameEnd();
    });
}
