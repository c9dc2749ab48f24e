/*
 * Steers the reels both in the base game and on the free-spin grid, which IsGrid tells apart.
 * CreateRunningSequence puts the tense cell at the end of the running order, ReelsStartRun decides
 * whether it is worth the suspense, and the stop callbacks time their sounds by that order. For a
 * respin, StartAutoFreespin waits, opens the panel and lets its callback start the spin.
 */
namespace Themes.Links;

/// <summary>Announces the respin, and lets the tense cell of each free spin stop last.</summary>
public sealed class RezozOdazoMachineController : LockIndepRepinController
{
    /// <summary>The silver that stands in the field.</summary>
    public TokenRack? basket;

    /// <summary>So much gold comes that no cell is worth the wait.</summary>
    bool isNeedAnticipationInFirst;

    /// <summary>
    /// It is -1 whenever the data isn't that of the free spins, so the comparisons with a cell's
    /// index fail.
    /// </summary>
    int TenseCell => (machineData as RezozOdazoFreespinMachineData)?.currentAnticipationReelIndex ?? -1;

    protected override void Created()
    {
        base.Created();
        Listen<int, int>(HeldCellsMsg, (held, _) => basket?.Show(held));
    }

    public override bool Stays(ItemManager.ItemInfo itemInfo) =>
        itemInfo.getBoolValue(RezozOdazoMachineData.IsCoins, false);

    public override bool NotMask(ItemManager.ItemInfo itemInfo) =>
        Stays(itemInfo) || itemInfo.isLock || itemInfo.getBoolValue(RezozOdazoMachineData.IsGold, false);

    /// <summary>In a respin the reel that runs alone is tense.</summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        IsGrid ? !isNeedAnticipationInFirst && IndexOfDisplay == TenseCell
        : machineGameState.currentIsRespin ? ReelRuns(Reels[IndexOfDisplay])
        : base.NeedPlayAnticipationEffect(IndexOfDisplay);

    public override void CreateRunningSequence()
    {
        base.CreateRunningSequence();
        // Remove is false for a cell that isn't running, so such a cell isn't put back into the
        // order by mistake.
        if (TenseCell >= 0 && reelRunningSequence.Remove(Reels[TenseCell])) reelRunningSequence.Add(Reels[TenseCell]);
    }

    public override void ReelsStartRun()
    {
        var gold = machineData.GetPositionByTag(RezozOdazoMachineData.IsGold).Where(cell => cell.Value.Count > 0)
            .ToDictionary();
        // This holds with nothing held and gold on eight cells of nine, when the tense cell is the
        // one without. It is set before the base call, so that the answers of
        // NeedPlayAnticipationEffect are right from the start of the run.
        isNeedAnticipationInFirst = IsGrid && Process.ntl.Count == 0 && gold.Count > 7 && !gold.ContainsKey(TenseCell);
        // Cells that run again give up what held them before the reels move; the others are left
        // alone.
        for (var cell = 0; IsGrid && cell < Reels.Count; cell++)
            if (ReelRuns(Reels[cell])) Release(cell);
        base.ReelsStartRun();
        if (!machineGameState.isFreerun) return;
        foreach (var reel in reelRunningSequence) reel.PlayAnticipationAnimation();
        // A single running cell has no second last stop, where OnReelStopEffect would start this
        // sound, so it starts here.
        if (IsGrid && reelRunningSequence.Count == 1) AudioEntity.Instance.PlayEffect("FreeSpinAnticipation");
    }

    /// <summary>Piggies and gold are heard as they land.</summary>
    public override void PreReelStop(BaseReel baseReel)
    {
        base.PreReelStop(baseReel);
        var piggies = Landed(ItemManager.IsLock);
        if (!IsGrid) piggies.ForEach(piggy => piggy.PlayAnimation(AnimationState.SmartEffect));
        if (piggies.Count > 0)
            AudioEntity.Instance.PlaySmartSoundEffect(IsGrid ? 0 : baseReel.IndexOfDisplay, "SmartSoundJ00");
        if (Landed(RezozOdazoMachineData.IsGold).Count > 0) AudioEntity.Instance.PlayEffect("SmartSoundJ01");

        List<BaseSymbolElement> Landed(string tag) =>
            GetElementByTag(tag).FindAll(cell => cell.ReelContronller == baseReel);
    }

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        base.OnReelStopEffect(baseReel);
        // The last cell is now alone: with five running, this is the stop with index 3.
        if (IsGrid && baseReel.IndexOfRunning == reelRunningSequence.Count - 2)
            AudioEntity.Instance.PlayEffect("FreeSpinAnticipation");
    }

    public override void OnAllReelsStop()
    {
        if (!IsGrid) ShowHeld([]);
        base.OnAllReelsStop();
    }

    /// <summary>
    /// Only a spin that has won something is given the time for its animation; otherwise the panel
    /// comes without delay.
    /// </summary>
    public override void StartAutoFreespin() =>
        machineGameState.Continue(
            machineData.awardResult.isAwarded() ? gameConfigs.TileAnimationDuration : 0, MyStartRun);

    void MyStartRun()
    {
        AudioEntity.Instance.PlayRespin1Effect();
        MachineDialogs.Open(this, nameof(RezozOdazoRespinPanel), this, null, () =>
        {
            // The machine may be gone by the time the panel has finished, and then no respin may
            // start.
            if (this.Exists()) machineGameState.Respin();
        });
    }
}
