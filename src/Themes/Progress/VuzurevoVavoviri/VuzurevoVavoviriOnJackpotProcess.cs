namespace Themes.Progress.VuzurevoVavoviri;

/// <summary>Its pools include the top-up, and move only when that or the bet does.</summary>
public sealed class VuzurevoVavoviriOnJackpotProcess : OnJackpotProcess
{
    /// <summary>The top-up by itself.</summary>
    public IncreaseText? mAddsText;

    /// <summary>Shown while the bet is too low to add to it.</summary>
    public Node? mAddsLock;

    bool isPlayFx;

    public override void OnGameAwake() { }
    public override void OnSpinStart() { }

    public override void OnGameEnd()
    {
        // At a bet too low for flights nothing else tells that the top-up has been paid.
        if (mAddsText is { target: > 0 }) SetJackpotText();
        OnGameOver?.Invoke();
    }

    public override void SetJackpotText()
    {
        if (jackpotRoom is not { } room) return;
        var adds = ((VuzurevoVavoviriMachineData)machineController.machineData).mJackpotAdds;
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
