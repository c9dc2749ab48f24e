namespace Themes.Progress.VuzurevoVavoviri;

/// <summary>Its pools include the top-up, and move only when that or the bet does.</summary>
public sealed class VuzurevoVavoviriOnJackpotProcess : OnJackpotProcess
{
    /// <summary>The top-up by itself.</summary>
    public IncreaseText? mAddsText;

    /// <summary>Shown while the bet is too low to add to it.</summary>
    public Node? mAddsLock;

    bool isPlayFx, _paid;

    // A paid jackpot's pool starts anew only when the spin has ended.
    public override void OnGameAwake() => Listen(JackpotData.JackpotRefresh, () =>
    {
        if (_paid) SetJackpotText();
    });

    public override void OnSpinStart() => _paid = false;

    public override void OnGameEnd()
    {
        _paid = true;
        SetJackpotText();
        OnGameOver?.Invoke();
    }

    public override void SetJackpotText()
    {
        if (jackpotRoom is not { } room) return;
        var data = (VuzurevoVavoviriMachineData)machineController.machineData;
        var adds = data.mJackpotAdds;
        // The draw has given it to the jackpot, whose dialog is still to come.
        if (!_paid && data.awardResult.GetJackpotWinAwardPayLine() is { } won)
            adds = (long)Math.Round(won.v * Bet / Coins) - room.GetPoolCoins_WithoutCoins(won.jackpotIndex, Coins, Bet);
        for (var i = 0; i < jackpotText.Count; i++)
            SetGameJackpotText(i, room.GetPoolCoins_WithoutCoins(i, Coins, Bet) + adds, 0);
        mAddsText?.SetTo(adds, 0);
        IsBetChange = false;
    }

    public override void SetJackpotMaskAnimation()
    {
        base.SetJackpotMaskAnimation();
        for (var i = 0; i < jackpotText.Count; i++)
            jackpotText[i].Get<Label>()!.Alpha = GetJackpotEnable(i) ? 1 : 123 / 255f;
        MonoFun.SetSceneObject_Active(mAddsLock, !GetJackpotEnable(0));
        var open = GetJackpotEnable(jackpotText.Count - 1);
        if (open && !isPlayFx)
            ((VuzurevoVavoviriReelsAnimation)machineController.reelsAnimation).PlayJackpotAnimation();
        isPlayFx = open;
    }
}
