namespace Themes.Cards;

/// <summary>The base grid: shows which hens are held, and announces their respin.</summary>
public sealed class RadizaVizorMachineController : MachineController
{
    public ReelMarks held = null!;

    public override void CreateDataCallBack() => ((RadizaVizorReelAnimation)reelsAnimation).Refresh();

    public override void OnSpinStartBeforeCreateData()
    {
        if (!Process.trs) held.HideAll();
    }

    public override void StartAutoFreespin() => machineGameState.Continue(machineData.awardResult.isAwarded() ? gameConfigs.TileAnimationDuration : 0.2, () =>
    {
        reelsAnimation.Stop();
        AudioEntity.Instance.PlayEffect("lock");
        foreach (var reel in Process.nwl.Keys.Select(CardLines.Cell))
        {
            held.Show(reel, 0, true);
            Reels[reel].positionMap[0].PlayAnimation("lock");
        }
        machineGameState.Continue(1, () => MachineDialogs.Open(this, "RadizaVizorRespinPanel", this,
            _ => AudioEntity.Instance.PlayEffect("respin"), () => machineGameState.Continue(0.2, () => StartRun())));
    });
}
