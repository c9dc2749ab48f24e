/*
 * Shows a wheel award that is already drawn. TranIn wires the callbacks, then OnEnterGame labels
 * the wheels and waits for the spin button or the unattended timer, both of which call
 * StartWheels. Each wheel that stops lowers count, and the last one leads to ShowResult, or
 * straight to OnGameEnd when nothing was won. CloseResult, again by button or timer, ends the
 * game.
 */
using Engine.Animation;

namespace Themes.Wheels.VovizAdar;

/// <summary>
/// Three wheels in front of the reels. One press starts those that were won; a panel tells what they brought.
/// </summary>
public class VovizAdarBonusGame : BonusGame
{
    /// <summary>Coins, free spins, multiplier.</summary>
    public List<WheelController> wheels = [];

    /// <summary>Would look out from under the board.</summary>
    public Node? covered;

    [Child("Board")] Node board = null!;
    [Child("Board/Tips")] Node tipsPanel = null!;
    [Child("Board/Tips/BtnSpin")] SpinForCustom spin = null!;
    [Child("Board/Luck")] Node luck = null!;
    [Child("Board/WinCoins")] WinCoinsPanel winCoinsPanel = null!;
    [Child("Board/WinSpins")] WinFreespin winFreespin = null!;
    [Child("Board/WinBoth")] WinFreespinAndCoins winFreespinAndCoin = null!;

    int count;
    /// <summary>
    /// Acts for an absent player: first it starts the wheels, later it closes the result panel.
    /// </summary>
    Motion? _unattended;

    /// <summary>The panel that tells the win, while it does.</summary>
    Node? _result;

    VovizAdarBonusAward Award => (VovizAdarBonusAward)GetBonusGameAward()!;

    public override bool HidesSpinButton => true;

    public override void TranIn()
    {
        foreach (var wheel in wheels) wheel.OnInitGameConfig(null, () => OnWheelEnd(wheel), null);
        spin.customAction = StartWheels;
        foreach (var panel in (Component[])[winCoinsPanel, winFreespin, winFreespinAndCoin])
            panel.Node.Get<Button>("BtnAccept")!.Clicked.Add(CloseResult);
        board.ActiveSelf = false;
    }

    public override void OnEnterGame()
    {
        (board.ActiveSelf, tipsPanel.ActiveSelf, luck.ActiveSelf) = (true, true, false);
        MonoFun.FindAnimatorSetTrigger(board, "", "in");
        Fade.Out(covered);
        foreach (var (index, wheel) in wheels.Index())
        {
            // A wheel without a table keeps its labels; the others are written by ChangeText under
            // their own index.
            if (Data.NeedTable(VovizAdarBonusData.Wheels[index]) is { } table)
                wheel.SetWheelData(table, 1, (text, value) => ChangeText(index, text, value));
            Play(wheel, Award.i[index] < 0 ? "off" : "normal");
        }
        StartMusic(BonusMusic);
        _unattended = WhenUnattended(StartWheels);
    }

    public override void OnGameEnd()
    {
        Fade.Out(board);
        Fade.In(covered);
        Stage.Bus.Send(SlotControllerConstants.ShowOrHideNormalSpinButton, true);
        EndMusic(BonusMusic);
        base.OnGameEnd();
    }

    void ChangeText(int wheel, Label text, double value)
    {
        // Must split the values as CreateGameAward does, or the wedge would promise something else
        // than is paid: on the free spin wheel 10 reads as spins, 11 as coins.
        if (wheel == VovizAdarBonusData.MultiplierWheel) text.Write($"×{value}", "1f41e");
        else if (wheel == VovizAdarBonusData.FreespinWheel && value <= VovizAdarBonusData.MostSpins)
            text.Write($"{value}", "1f98b");
        else text.Text = Utilities.AbbreviateNumber(Data.BonusCoins(value));
    }

    void StartWheels()
    {
        // The luck sign marks that the wheels have been started, so a second press does nothing.
        if (luck.ActiveSelf) return;
        Fade.Out(tipsPanel);
        Fade.In(luck);
        _unattended?.Kill();
        Sounds.PlayEffect(CameraMoveBonusGame.Spin);
        // Set before any wheel starts, since OnWheelEnd counts it down: wedges [4, -1, 2] give 2.
        count = Award.i.Count(static wedge => wedge >= 0);
        foreach (var (wheel, wedge) in wheels.Zip(Award.i))
        {
            if (wedge < 0) continue;
            // The award has fixed the wedge; the roll only leads to it.
            wheel.SetData(wheel.GetWedgeValueByIndex(wedge), wedge);
            wheel.StartRoll();
        }
    }

    void OnWheelEnd(WheelController wheel)
    {
        Play(wheel, "win");
        Sounds.PlayEffect(CameraMoveBonusGame.Win);
        // Wheels may stop in any order, and the one that brings count to 0 goes on. A multiplier
        // without coins or spins wins nothing, so no panel opens.
        if (--count == 0) this.After(0.8, WinCoins == 0 && Award.winFreespinTime == 0 ? OnGameEnd : ShowResult);
    }

    void ShowResult()
    {
        var (coins, spins) = ("$ " + Utilities.ThousandSeparatorNumber(WinCoins), $"{Award.winFreespinTime}");
        winCoinsPanel.winCoins!.text = winFreespinAndCoin.winCoins!.text = coins;
        winFreespin.winFreespins!.text = winFreespinAndCoin.winFreespin!.text = spins;
        // OnWheelEnd has ruled out a win of neither kind, so the last case means both.
        _result = Award.winFreespinTime == 0 ? winCoinsPanel.Node
            : WinCoins == 0 ? winFreespin.Node : winFreespinAndCoin.Node;
        Fade.Out(luck);
        Fade.In(_result);
        Sounds.PlayEffect("Settlement");
        _unattended = WhenUnattended(CloseResult);
    }

    void CloseResult()
    {
        // Emptied by the first call, so a press and the timer cannot end the game twice.
        if (_result == null) return;
        Fade.Out(_result);
        _result = null;
        _unattended?.Kill();
        OnGameEnd();
    }

    static void Play(WheelController wheel, string trigger) =>
        MonoFun.PlayAnimation(wheel.Node.GetAbove<Animator>(), trigger);
}
