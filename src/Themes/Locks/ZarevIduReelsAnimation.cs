namespace Themes.Locks;

/// <summary>
/// New respin symbols lock with a sound, all new lock symbols catch fire, and they are freed when the grid pays.
/// </summary>
public class ZarevIduReelsAnimation : ReelsAnimation
{
    /// <summary>The win may count up at once: no jackpot comes first.</summary>
    bool IsRollEnd;

    SymbolLockMachineController Machine => (SymbolLockMachineController)machineController;

    protected override void Created()
    {
        base.Created();
        Listen("PlayBonusTrigger", PlayBonusTrigger);
    }

    public void PlayBonusTrigger()
    {
        if (State.triggerFeature) AudioEntity.Instance.PlayBonusTriggerEffect();
    }

    public override void PlayWinAwardAnimation()
    {
        if (IsRollEnd) base.PlayWinAwardAnimation();
    }

    /// <summary>Without the trigger's sound, which comes as the reels stop or after the jackpot.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        if (awardLines.Count == 0) return;
        PauseAllSymbolAnimation();
        PlaySymbolAnimationByLine();
        DisableAllUnAwardSymbol();
    }

    /// <summary>
    /// The lines take turns again; where free spins came with the jackpot, they begin and its line is left out.
    /// </summary>
    public void PlayLinesAfterJackpot()
    {
        PlayOneLineAnimationPause();
        if (awardLines.Count > 1 && awardLines.Exists(static line => line.IsFreespinAward())) awardLines.RemoveAt(0);
        IsPlayOneLine = true;
        PlaySymbolAnimationByLine();
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        var data = Machine.machineData;
        var jackpots = data.awardResult.GetJackpotWin();
        IsRollEnd = jackpots is not [< 5, ..];
        IsPlayOneLine = jackpots is not [_, ..]
            && !data.awardResult.awardPayLineInfo.Exists(static line => line.IsFreespinAward());
        if (jackpots is not [_, ..]) PlayBonusTrigger();
        if (!IsRollEnd) AudioManager.Instance.PlayEffectAudio("JackpotTrigger");
        if (data.awardProcess.RespinsEnd) Machine.ShowHeld([]);
        if (data.awardProcess.nwl.Count == 0)
        {
            process.OnGameEnd();
            return;
        }
        postRunAnimationAction.RemoveAll();
        postRunAnimationAction.Step(0.5f, () =>
        {
            AudioManager.Instance.PlayEffectAudio("respin");
            foreach (var (key, rows) in data.awardProcess.nwl)
            {
                var reel = Utilities.CastValueInt(key);
                foreach (var row in rows.Where(row => data.Has(reel, row, "IsRespin")))
                    Machine.Reels[reel].positionMap[row].PlayAnimation("lock");
            }
        });
        postRunAnimationAction.Step(1, Ignite, () =>
        {
            foreach (var cell in Machine.FixedReels.SelectMany(static reel => reel.Elements)) cell.StopAnimation();
            process.OnGameEnd();
        });
        postRunAnimationAction.Play();
    }

    void Ignite()
    {
        var process = Machine.machineData.awardProcess;
        Machine.ShowHeld(process.ntlv);
        foreach (var (reel, rows) in process.nwl)
            foreach (var row in rows)
                if (Machine.FixedCell(Utilities.CastValueInt(reel), row) is { Node.ActiveSelf: true } cell)
                    cell.PlayAnimation("fire");
    }
}
