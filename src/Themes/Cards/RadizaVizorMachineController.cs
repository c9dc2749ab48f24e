/*
 * Marks the hens held on the base grid and leads into their respin. StartAutoFreespin waits,
 * longer after a win, then MyStartRun holds the hens in two groups, and AnnounceRespin opens the
 * panel after which the respin starts. Each stage starts the next through Continue, so their order
 * rests on that chain.
 */
namespace Themes.Cards;

/// <summary>The base grid: shows which hens are held, and announces their respin.</summary>
public sealed class RadizaVizorMachineController : RadizaVizorGridController
{
    public ReelMarks held = null!;

    public override void CreateDataCallBack() => Animation.Refresh();

    public override void OnSpinStartBeforeCreateData()
    {
        if (!Process.trs) held.HideAll();
    }

    public override void StartAutoFreespin() =>
        machineGameState.Continue(machineData.awardResult.isAwarded() ? gameConfigs.TileAnimationDuration : 0.2,
            MyStartRun);

    // The golden hens are held first, then the others. Meanwhile the card's frames keep out of the way.
    void MyStartRun()
    {
        Animation.Stop();
        Animation.panel.frames.HideAll();
        // Each cell is a reel of its own here, hence position 0.
        var hens = Process.nwl.Keys.Select(CardLines.Cell)
            .ToLookup(reel => machineData.itemManager.HasTag(Reels[reel].positionMap[0].symbolValue, "IsRespin"));
        Hold(hens[true]);
        machineGameState.Continue(0.5, () =>
        {
            // Without other hens the lock sound is not played again, but the wait before the panel
            // stays.
            if (hens[false].Any()) Hold(hens[false]);
            machineGameState.Continue(1, AnnounceRespin);
        });
    }

    void AnnounceRespin()
    {
        Animation.Refresh();
        MachineDialogs.Open(this, "RadizaVizorRespinPanel", this, _ => AudioEntity.Instance.PlayEffect("respin"),
            () => machineGameState.Continue(0.2, machineGameState.Respin));
    }

    void Hold(IEnumerable<int> reels)
    {
        AudioEntity.Instance.PlayEffect("lock");
        foreach (var reel in reels)
        {
            held.Play(reel, 0, "RespinIn");
            Reels[reel].positionMap[0].PlayAnimation("lock");
        }
    }
}
