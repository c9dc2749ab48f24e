using Game.Slots.Kit;

namespace Themes.Progress;

/// <summary>
/// Shows the cycle: its counter, a frame on each cell that has had a wild, and the wilds that come out of them.
/// </summary>
public sealed class DeravEvezReelsAnimation : ReelsAnimation
{
    public Label? mSpinText;

    /// <summary>Fills as the cycle goes.</summary>
    public Image? mSpinBar;

    /// <summary>For each cell: where its fixed wild stands while the reels run, and its frame.</summary>
    public ReelMarks FixedReels = null!, mDiamondFrameItems = null!;

    readonly ActionSequence mLineAnimation = new();

    DeravEvezMachineData Data => (DeravEvezMachineData)machineController.machineData;
    IEnumerable<DeravEvezDiamondFrameItem> Frames =>
        mDiamondFrameItems.All.Select(mark => mark.Get<DeravEvezDiamondFrameItem>()!);
    IEnumerable<DeravEvezAnimatorElement> Cells =>
        machineController.Reels.SelectMany(reel => reel.Elements).OfType<DeravEvezAnimatorElement>();

    // The frames are made with the reels, after this.
    public override void OnInit() => mDiamondFrameItems.Made.Add(OnBetChanged);

    public override void OnBetChanged()
    {
        if (machineController == null) return;
        ShowCount(Data.IsMaxSpin() ? 0 : Data.GetSpinCount());
        foreach (var frame in Frames) frame.OnHide();
        if (Data.IsMaxSpin()) return;
        foreach (var (reel, row, value) in Data.GetDeravEvezData()) Frame(reel, row)?.OnBetChange(value);
    }

    public void OnReelStartRun()
    {
        ShowCount(Data.GetSpinCount());
        if (!Data.IsMaxSpin()) return;
        AudioEntity.Instance.PlayEffect("Wild");
        foreach (var (reel, row, value) in Data.GetDeravEvezData())
        {
            // Now: a running reel has no rows.
            var cell = Cell(reel, row) as DeravEvezAnimatorElement;
            Frame(reel, row)?.OnChangeSymbol(() => cell?.PlayAnimation(
                DeravEvezMachineData.MaxValue - value, nameof(AnimationState.SmartEffect), FixedReels.At(reel, row)!));
        }
    }

    public void OnReelStopRun()
    {
        foreach (var frame in Frames) frame.OnOut();
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        postRunAnimationAction.RemoveAll();
        PlaySymbolSlidingAnimation();
        PlayPostRunBeforeAnimation();
        postRunAnimationAction.Step(Data.IsMaxSpin() ? 1 : Data.GetWildSymbol() > 0 ? 2 : 0, null, process.OnGameEnd);
        postRunAnimationAction.Play();
    }

    /// <summary>Each wild that has landed gets a frame, or adds to the one that is there.</summary>
    public override void PlayPostRunBeforeAnimation()
    {
        if (Data.IsMaxSpin()) return;
        ActionParallel init = new(), add = new();
        foreach (var (reel, rows) in Data.GetPositionByTag(ItemManager.IS_WILD))
            foreach (var row in rows)
            {
                if (Frame(reel, row) is not { } frame || frame.IsMax()) continue;
                var (first, cell) = (frame.IsInit(), Cell(reel, row));
                frame.SetMultipler(Data.GetDeravEvezData(reel, row), Data.GetResultSymbolInfo(reel, row)!.Mutipler);
                init.Step(0, null, () =>
                {
                    AudioEntity.Instance.PlayEffect(first ? "Lock" : "Fly2");
                    frame.PlayAnimation(first ? "in" : "add");
                    if (first) cell?.PlayAnimation("lock");
                });
                if (!first) add.Step(0, null, () => cell?.PlayAnimation("add"));
            }
        if (init.Count > 0) postRunAnimationAction.Step(0, null, init.Play);
        if (add.Count > 0) postRunAnimationAction.Step(0.3f, null, add.Play);
    }

    /// <summary>All lines together, then one after another.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        foreach (var cell in Cells) cell.PauseFixedAnimation();
        if (awardLines.Count == 0) return;
        if (State.triggerFeature) AudioEntity.Instance.PlayBonusTriggerEffect();
        PauseAllSymbolAnimation();
        mLineAnimation.RemoveAll();
        if (awardLines.Count > 1) mLineAnimation.Step(machineController.ShowBigWin() ? 1 : 1.5f, PlayLineAnimation);
        mLineAnimation.Step(0, null, () =>
        {
            PauseAllSymbolAnimation();
            PlaySymbolAnimationByLine();
        });
        mLineAnimation.Play();
        DisableAllUnAwardSymbol();
    }

    public override void StopAllSymbolAnimation()
    {
        // Else its last step would reach into the next spin.
        mLineAnimation.Kill();
        base.StopAllSymbolAnimation();
        foreach (var cell in Cells) cell.StopFixedAnimation();
    }

    public override void PlayChangeWinTextAnimation()
    {
        if (State.hasWincoins) State.ShowBooked();
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f,
            State.displayWinCoins - (long)State.onceSpinWinCoins, Ceil(State.onceSpinWinCoins),
            !(machineController.ShowBigWin() || State.triggerFeature));
    }

    public override void PlayBigWinAnimation(GameCallback? dialogCloseCallBack) =>
        this.After(1, () => PlayBigWinAnimation(dialogCloseCallBack, Ceil(State.onceSpinWinCoins)));

    protected override void Gone() => mLineAnimation.Kill();

    // What is a whole number but for the rounding of sums stays that number.
    static long Ceil(double number) => (long)Math.Ceiling(number - 1e-3);

    void ShowCount(int count)
    {
        if (mSpinText != null) mSpinText.Text = $"{count}";
        if (mSpinBar != null) mSpinBar.FillAmount = (float)count / DeravEvezMachineData.MaxSpin;
    }

    DeravEvezDiamondFrameItem? Frame(int reel, int row) =>
        mDiamondFrameItems.At(reel, row)?.Get<DeravEvezDiamondFrameItem>();
    BaseSymbolElement? Cell(int reel, int row) => machineController.Reels[reel].positionMap.GetValueOrDefault(row);
}
