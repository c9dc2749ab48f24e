/*
 * Holds the reels back before a respin and keeps the respin panel in step. OnAllReelsStop stores
 * the respins left in _left, which the next ReelsStartRun reads for the counter; _announced
 * carries over from one respin to the next and is reset once they end.
 */
using Engine.Animation;

namespace Themes.Links;

/// <summary>Held reels wait for a drum roll; on the grid of the free spins balls and collectors stay.</summary>
public sealed class VozoDereVadaController : LockIndepRepinController
{
    /// <summary>Plays "fire" during a respin.</summary>
    public Animator? lockPanel;

    bool _announced;
    int _left;

    public override bool NotMask(ItemManager.ItemInfo itemInfo) =>
        itemInfo.isLock || itemInfo.getBoolValue(VozoDereVadaMachineData.BallScore, false);

    public override bool Stays(ItemManager.ItemInfo itemInfo) => NotMask(itemInfo);

    public override void ReelsStartRun()
    {
        if (!machineGameState.currentIsRespin)
        {
            base.ReelsStartRun();
            return;
        }
        ShowHeld(machineData.currrentValues);
        // One less than the last stop sent, since this spin uses one up: lfht 0 gives _left 1 and
        // shows 0 here.
        Stage.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, _left - 1);
        lockPanel?.Trigger("fire");
        AudioEntity.Instance.PlayEffect("vozo_lock");
        this.After(0.4, AudioEntity.Instance.PlayRespin1Effect);
        // The first respin of a series waits 2.5 s, the later ones 0.8 s.
        this.After(_announced ? 0.8 : 2.5, base.ReelsStartRun);
        _announced = true;
    }

    public override void OnAllReelsStop()
    {
        if (!IsGrid)
        {
            if (!Process.trs)
            {
                ShowHeld([]);
                lockPanel?.Trigger("rest");
                _announced = false;
            }
            Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, Process.trs, _left = Process.lfht + 1);
        }
        base.OnAllReelsStop();
    }
}
