namespace Themes.Progress.VevedirerAririror;

/// <summary>Boxes fly into the meter; in free spins fortune symbols open one after another.</summary>
public sealed class VevedirerAririrorReelAnimation : ReelsAnimation
{
    public CommonFsmMove endFlyBezier = null!;
    public VevedirerAririrorBaseGamePanel baseGamePanel = null!;

    /// <summary>Takes what a fortune symbol pays to the win.</summary>
    public CommonFsmMove coinsFly = null!;
    public Node coinsTarget = null!;

    /// <summary>By cell: says that it has won a further spin.</summary>
    public ReelMarks? mExtraSpins;

    VevedirerAririrorMachineData Data => (VevedirerAririrorMachineData)machineController.machineData;

    public override void OnInit()
    {
        // The game may have ended before the map showed that its node was paid.
        Data.Map.ResetNode();
        baseGamePanel.Refresh();
        Listen(VevedirerAririrorBonusData.RefreshVevedirerAririrorBonusMsg, baseGamePanel.Refresh);
    }

    public override void OnBetChanged()
    {
        if (machineController != null) RefreshLocks();
    }

    public override void RefreshLocks() => baseGamePanel.IsUnlockBonus(Data.BonusGameIsUnlock());

    public override void CheckSetReelsRunRespin() => mExtraSpins?.HideAll();

    public override void PlayPostRunBeforeAnimation()
    {
        foreach (var award in Data.boxAward)
            postRunAnimationAction.Step(1, () =>
            {
                var (reel, row) = (award / 100, award % 100 / 10);
                Shows.Sound("gift");
                mExtraSpins?.Show(reel, row, award % 10 == 1);
                if (machineController.CellAt(reel, row) is not { } gift) return;
                gift.PlayAnimation(AnimationState.Hit);
                coinsFly.Fly(gift.Node, coinsTarget, () => Shows.Sound("fly2"));
            });
        if (machineController.GetSymbolByIndexDict(Data.boxIndex) is not [_, ..] boxes)
        {
            // This spin may have emptied a meter that was left full.
            baseGamePanel.Refresh();
            return;
        }
        // Only a full meter is worth waiting for.
        postRunAnimationAction.Step(Data.awardProcess.wb ? 1 : 0, () =>
        {
            var count = Data.Map.Count;
            var landed = Shows.AfterAll(boxes.Count, () =>
            {
                Shows.Sound("fly2");
                baseGamePanel.SetSliderValue(count);
            });
            Shows.Sound("fly1");
            foreach (var box in boxes) endFlyBezier.Fly(box.Node, baseGamePanel.Symbol, landed);
        });
    }

    public override void PlayAwardSymbolAnimation()
    {
        if (awardLines.Count == 0) return;
        if (!State.currentIsFreespin && Data.awardProcess.wfst > 0) AudioEntity.Instance.PlayBonusTriggerEffect();
        PauseAllSymbolAnimation();
        PlaySymbolAnimationByLine();
        DisableAllUnAwardSymbol();
    }
}
