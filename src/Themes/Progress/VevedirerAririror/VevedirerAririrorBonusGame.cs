/*
 * Plays the award that the map data has already drawn: after two seconds the start dialog, then
 * the wheel, then a dialog for coins or for a buff, whose closing ends the game. Each dialog opens
 * the next when it closes. A big node skips them all. After the big win animation the map is
 * opened before the state changes.
 */
namespace Themes.Progress.VevedirerAririror;

/// <summary>The wheel of a node, in three dialogs. At a big node it ends at once, and the free spins follow.</summary>
public sealed class VevedirerAririrorBonusGame : BonusGame
{
    public VevedirerAririrorBonusData GetBonusData() => ((VevedirerAririrorMachineData)Data).Map;
    public RandomStrip<int>? GetWheel() => GetBonusData().GetWheel(Data);

    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        machineController.reelsAnimation.Stop();
        callBack?.Invoke();
    }

    public override void OnEnterGame()
    {
        Stage.Bus.Send(VevedirerAririrorMachineController.OnReelsStartRunMsg);
        if (GetBonusData().Award.sfs) OnGameOver?.Invoke();
        else this.After(2, () => Open<WheelBonusStartDialog>(_ => { }, OpenWheel));
    }

    public override void PlayBigWinAnimation(GameCallback changeState) => base.PlayBigWinAnimation(() =>
    {
        Stage.Bus.Send(VevedirerAririrorBaseGamePanel.OpenMapPanelMsg);
        changeState();
    });

    void OpenWheel() => Open<WheelBonusGameDialog>(dialog => dialog.InitWheel(this), () =>
    {
        // Wedges below 1 are buffs stored as negative codes, so -3 is passed on as buff 3; greater
        // ones pay coins.
        if (GetBonusData().Award.vs is < 1 and var buff)
            Open<WheelBonusBuffDialog>(dialog => dialog.SetCoins(WinCoins, -buff), OnGameEnd);
        else Open<WheelBonusWinDialog>(dialog => dialog.SetCoins(WinCoins), OnGameEnd);
    });

    /// <summary>
    /// The type's name is also the dialog's name. If the game is gone when a dialog closes, the
    /// chain stops there.
    /// </summary>
    void Open<T>(Action<T> init, Action closed) where T : UIDialog =>
        MachineDialogs.Open(machineController, typeof(T).Name, this, dialog => init((T)dialog), () =>
        {
            if (this.Exists()) closed();
        });
}
