namespace Game.Slots.Data;

public partial class MachineData
{
    private readonly List<List<int>> _effectGrid = [];

    /// <summary>
    /// Prices the current grid. True asks for another draw: this one was rejected and has left no trace.
    /// </summary>
    public bool CreateAwardData(bool shouldChange, RtpLevel.LevelItem? levelItem)
    {
        hitFreespin = false;
        awardResult.Reset();
        var state = machineGameState;
        if (cash)
        {
            if (!fromOther)
            {
                awardProcess.effs.sAni.Clear();
                CreatNormal();
                ReCheckAward();
                CheckHitBonusGame();
                CheckHitFreespin();
                awardProcess.lwb = awardResult.v * awardProcess.m / machineSubConfig.coins;
            }
            // Rounded, or a jackpot that was divided by the bet comes back a hair short and loses a coin.
            awardResult.v = Math.Round(awardProcess.lwb * state.currentBetNumber, 3);
            var currentWin = awardResult.v + (postGameData?.GetGameAward().v ?? 0);
            if (shouldChange && !limit)
            {
                if (_throwsAway || CheckData(levelItem, currentWin))
                {
                    Reject();
                    return true;
                }
                limit = true;
            }
            _spare = null;
            WriteGameAwards();
            SaveData();
            state.onceSpinWinCoins = currentWin;
            if (!fromOther)
                foreach (var award in awardResult.awardPayLineInfo)
                    awardProcess.effs.sAni.Add(new EffectInfos.SymbolAnimation(award));
            state.AddFreeTimes(awardProcess.wfst);
            AfterCreateData();
            // A bonus game that this spin didn't win keeps its old award, which is no win.
            if (awardProcess.wb && hasBonus && state.GetisShowBigWinInBonus()) currentWin += GetBonusGameWin();
            state.CheckBigWin(currentWin);
            if (state.currentIsFreespin) state.totalWinInFreespin += state.onceSpinWinCoins / state.currentBetNumber;
            if (state.currentIsRespin) state.totalWinRespin += (long)(state.onceSpinWinCoins / state.currentBetNumber);
            if (!fromOther) CheckRespin();
        }
        else
        {
            _spare = null;
            if (!fromOther)
            {
                WriteGameAwards();
                StepProcess();
                CheckRespin();
            }
        }
        ChangeStateInfo();
        state.ChangeWinInfo(this);
        CreateDataEnd();
        SaveProgress();
        needRecreatResult = !awardProcess.kv;
        state.nextHasLock = awardProcess.ntl.Count > 0;
        return false;
    }

    /// <summary>True asks for another draw.</summary>
    public virtual bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin)
    {
        if (levelItem == null) return false;
        var feature = hitFreespin || awardProcess.wb || awardProcess.RespinsBegin || awardProcess.moves.Count > 0
            || lockPosition.Count > 0 || CustomFeature();
        return levelItem.NeedCreate(feature, currentWin / machineGameState.currentBetNumber,
            awardResult.GetJackpotWinAwardPayLine() != null);
    }

    /// <summary>The outcome holds a feature that only the machine knows.</summary>
    public virtual bool CustomFeature() => false;

    public void CheckHitBonusGame()
    {
        if (bonusGameData == null) return;
        CheckWinBonus();
        if (awardProcess.wb) bonusGameData.CreateData(this);
    }

    public virtual void CheckWinBonus()
    {
        if (awardResult.GetBonuswin() is not { } award) return;
        awardProcess.wb = true;
        awardProcess.bt = (int)award.v;
    }

    /// <summary>Adds up the free spins; the last award names their data set.</summary>
    public virtual void CheckHitFreespin()
    {
        foreach (var award in awardResult.awardPayLineInfo)
        {
            if (!award.IsFreespinAward()) continue;
            awardProcess.wfst += (int)award.v;
            awardProcess.fm = award.machineData;
            hitFreespin = true;
        }
    }

    /// <summary>
    /// By which the bonus game pays: the spin's bet, or the average of those that have filled what led to it.
    /// </summary>
    public virtual long BonusBet => machineGameState.currentBetNumber;

    /// <summary>How often the machine credits something for this spin beside its win and its bonus game.</summary>
    public virtual int MoreBonuses => 0;

    /// <summary>In coins.</summary>
    public virtual double GetBonusGameWin() => GetBonusGameWinWithOutBet() * BonusBet;

    /// <summary>In bets.</summary>
    public double GetBonusGameWinWithOutBet() =>
        bonusGameData!.GetGameAward().v / (machineSubConfig.bonusWithCoins ? 1 : machineSubConfig.coins);

    /// <summary>Coins in a credit.</summary>
    public double GetBaseWeight() => machineGameState.currentBetNumber / (double)machineSubConfig.coins;

    public double GetBetWeight() => GetBaseWeight() * awardProcess.m;

    /// <summary>What a jackpot is worth in credits, as lines are.</summary>
    public double GetJackpotAwardWithCoins(int i) => GetJackpotAwardWithCoins(i, machineGameState.currentBetNumber);

    /// <summary>The same at another bet, whose credits these are.</summary>
    public double GetJackpotAwardWithCoins(int i, long bet) =>
        (double)dataSwitch.jackpotRoom.GetPoolCoins(i, (int)machineSubConfig.coins, bet) / bet;

    public double GetJackpotAwardWithCoinsNoServerValue(int i) =>
        (double)dataSwitch.jackpotRoom.GetPoolCoins(i,
            machineGameState.currentBetNumber) / machineGameState.currentBetNumber;

    /// <summary>Without the server's part while the bet is too low for it.</summary>
    public double GetJackpotAwardWithCoinsNew(int i) =>
        dataSwitch.jackpotRoom.GetEnableByMiniBetAndShiftBet(i)
            ? GetJackpotAwardWithCoins(i) : GetJackpotAwardWithCoinsNoServerValue(i);

    public double GetJackpotAwardWithoutCoins(int i) => GetJackpotAwardWithCoins(i) / machineSubConfig.coins;
    public double GetJackpotAwardWithoutCoinsNoServerValue(int i) =>
        GetJackpotAwardWithCoinsNoServerValue(i) / machineSubConfig.coins;

    /// <summary>In coins.</summary>
    public virtual long GetJackpotAwardCoins_test(int i) =>
        dataSwitch.jackpotRoom.GetPoolCoins_WithoutCoins(i, (int)machineSubConfig.coins,
            machineGameState.currentBetNumber);

    /// <summary>Puts the result aside and goes on with an empty one.</summary>
    public void SaveLastAwardResult()
    {
        lastAwardResult = awardResult;
        awardResult = new AwardResult(_pool);
    }

    /// <summary>Some award uses some cell: the spin shows a win.</summary>
    public bool HasAwardSymbol() => !awardResult.IsAwardElementIndexOfDisplayDictEmpty();

    /// <summary>Stages the tension on the reels for the final grid.</summary>
    public virtual void CreateSmartEffect()
    {
        if (smartSoundGroup.smartEffects.Count == 0)
        {
            smartSoundGroup.smartEffectResult.Clear();
            return;
        }
        resultData.ListWindows(_effectGrid);
        smartSoundGroup.CreateSmartEffect(_effectGrid, lineTable, NotAllLine());
        if (machineGameState.isFreerun && smartSoundGroup.smartEffectResult.HasTriggerAnticipation())
            machineGameState.anticipationTriggeredTimes++;
    }

    private void Reject()
    {
        hitFreespin = false;
        ClearHeld();
        awardProcess.moves.Clear();
        awardProcess.fh = -1;
        awardProcess.lfht = -1;
        RestoreProgress();
        RespinType.RespinValue = -1;
        awardProcess.wfst = 0;
        awardProcess.wb = false;
        awardProcess.m = 1;
        ClearOnRecrate();
        awardResult.Discard();
        _spare = _pushed;
    }

    // Only the outcome that stands is written as text.
    private void WriteGameAwards()
    {
        if (fromOther) return;
        if (postGameData != null) awardProcess.ei[POST_GAME_DATA] = Write(postGameData.GetGameAward());
        if (bonusGameData != null && awardProcess.wb)
            awardProcess.ei[BONUS_GAME_DATA] = Write(bonusGameData.GetGameAward());
    }
}
