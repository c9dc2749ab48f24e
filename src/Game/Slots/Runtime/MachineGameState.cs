using Game.Actions;
using Game.Audio;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// One machine across its spins: who may spin, what a spin costs, what it has won, what follows it. Each machine has
/// its own; the mathematics writes the result into it.
/// </summary>
public partial class MachineGameState : MachineSpinState
{
    static readonly (string Sound, string Dialog)[] Tiers =
        [("NiceWin", "NiceWinDialog"), ("BigWin", "BigWinDialog"), ("MegaWin", "MegaWinDialog"),
            ("ColossalWin", "ColossalWinDialog"), ("UltimateWin", "UltimateWinDialog")];

    double _ended = double.MinValue;

    /// <summary>Set by <see cref="MachineController.InitReels"/>.</summary>
    public MachineController machineController { get; set; } = null!;

    public bool bePaused { get; set; } = true;

    /// <summary>The next win is added to the shown one.</summary>
    public bool addLastWinCoinsToDisplay { get; set; }

    /// <summary>Coins of the level-up that the spin's reply reported.</summary>
    public long levelUpBonus { get; set; }

    /// <summary>How many levels it was: a high bet may bring several at once.</summary>
    public int LevelUps { get; private set; } = 1;

    /// <summary>Spins follow each other by themselves. Whoever ends that gives the player his buttons back.</summary>
    public bool autoRun
    {
        get;
        set
        {
            var ends = field && !value;
            field = value;
            if (ends) GiveButtonsBack();
        }
    }

    // Under way, from the player's first sight of it to its last.
    public bool IsInFreeSpin { get; set; }
    public bool IsInBonusGame { get; set; }
    public bool IsInFeatureGame { get; set; }

    /// <summary>From the spin's report until all that follows it has ended.</summary>
    public bool spinning
    {
        get;
        set
        {
            var ends = field && !value;
            field = value;
            if (ends) _ended = Stage.Current.Clock.Time;
            if (ends && machineController.Living()?.dataSwitch.jackpotRoom.OnSpinEnd() == true)
                Bus.Send(JackpotData.JackpotRefresh);
        }
    }

    /// <summary>The lines of the last win are new, and it still counts: automatic spins wait as long.</summary>
    public bool ShowsWin => machineController.Living() is { machineData.awardResult: { } award } machine
        && award.isAwarded() && Stage.Current.Clock.Time < _ended + machine.gameConfigs.TileAnimationDuration;

    /// <summary>
    /// Something that the player has won is still to come, or the end of his spin: nobody leaves the machine before.
    /// </summary>
    public bool Owes => spinning || leftFreespinTime > 0 || IsInFreeSpin
        || machineController.Living() is { } machine && (machine.isSpining() || machine.machineData.awardProcess.trs);

    /// <summary>The machine's buttons are the player's: HOME, info and the bet.</summary>
    public bool MayAct => !autoRun && !Owes;

    /// <summary>
    /// Reels that are held through paid spins were won at this bet, so that stays until they are let go. Who can't pay
    /// for it any more may lower it, and finds them when he can.
    /// </summary>
    public bool MayChangeBet => MayAct && (!nextHasLock || Player.coin < currentBetNumber);

    /// <summary>Continues automatic and free spins.</summary>
    public Action? forAutoSpin { get; set; }

    /// <summary>Keeps the offers for players who run out of coins away.</summary>
    public bool ShowNearlyOutOfCoins { get; set; }

    public override bool GetisShowBigWinInBonus() => machineController is { gameConfigs.isShowBigWinInBonus: true };

    static UserProfile Player => UserProfile.Instance;
    static MessageBus Bus => Stage.Current.Bus;

    /// <summary>Something has ended. Tells the buttons, if nothing else keeps them from the player.</summary>
    public void GiveButtonsBack()
    {
        if (!Owes)
        {
            ForgetRemainder();
            if (ComingCoins.Current.ComingWin != 0) ShowBooked();
        }
        if (MayAct) Bus.Send(SlotControllerConstants.ActiveButtons);
    }

    /// <summary>
    /// Starts a spin if the player can pay for it. Every refusal ends automatic spins and gives the buttons back.
    /// </summary>
    public bool DoSpin()
    {
        if (spinning) return false;
        try
        {
            var data = machineController.machineData;
            // A new level or a quest has paid them already; only its note or dialog still holds them back.
            if (Player.coin < currentBetNumber) ComingCoins.Current.PayHeld();
            if (Player.coin < currentBetNumber) ComingCoins.Current.PayPrizes();
            if (!CanMinBetSpin(data))
            {
                Refuse();
                SlotEventPoint.OutOfMinBetCoins(null);
                return false;
            }
            if (!CanSpin(Player.coin, data))
            {
                Refuse();
                SlotEventPoint.OutOfCoins();
                return false;
            }
            SpinHooks.Spinning.Run(this);
            AudioEntity.Instance.StopAllEffect();
            CloudReport.LogFireBase("SpinClick");
            return machineController.StartRun();
        }
        catch (Exception e)
        {
            INotices.Current.OpenNetworkError(null);
            CloudReport.LogCodeException($"MachineGameState.DoSpin:{e}");
            StopAuto();
            return false;
        }
    }

    public bool CanMinBetSpin(MachineData machineData)
    {
        var least = BetConfig.GetInstance().GetMinBet();
        // A new level may have taken the player's bet from the ladder: it is still his smallest.
        return Player.coin >= Math.Min(least, currentBetNumber) || currentBetNumber > least || IsFree(machineData);
    }

    public bool CanSpin(long amount, MachineData machineData) => amount >= currentBetNumber || IsFree(machineData);

    /// <param name="hitRespin">The last result announced a respin.</param>
    public override void ResetOnSpinStart(bool hitRespin)
    {
        base.ResetOnSpinStart(hitRespin);
        if (!isFreerun) Player.spinCount++;
        _late = 0;
    }

    /// <summary>Both broadcast: free spins left, and those of the whole run.</summary>
    public void RefreshFreespinTimes() =>
        Bus.Send(SlotControllerConstants.OnFreespinTimesChanged, leftFreespinTime, totalFreespinTime);

    public bool ShowBigwin() => isBigwin;
    public bool ShowNiceWin() => isNiceWin;

    /// <summary>The sound of the highest tier reached.</summary>
    public void PlayBigWinEffect()
    {
        if (Tier is not (>= 0 and var tier)) return;
        AudioManager.Instance.EndOldEffects();
        AudioManager.Instance.PlayEffectAudio(Tiers[tier].Sound);
    }

    public string GetBigWinDialogName() => Tiers[Math.Max(Tier, 0)].Dialog;

    protected override void OnTier(string name) => OneSessionStatistics.GetInstance().AddShowTime(name);

    bool IsFree(MachineData machineData) => leftFreespinTime >= 1 || machineData.awardProcess.trs;

    void Refuse()
    {
        Bus.Send("SpinNoMoney");
        StopAuto();
        ThirdPartyTraceManager.Instance.OUT_OF_CURRENCY_Trace();
    }

    void StopAuto()
    {
        if (autoRun) autoRun = false;
        else GiveButtonsBack();
    }
}
