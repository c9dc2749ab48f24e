namespace Themes.Progress.VevedirerAririror;

public sealed class VevedirerAririrorMachineController : MachineController
{
    public const string OnReelsStartRunMsg = "OnReelsStartRunMsg";
    const float GiftSeconds = 2.5f;

    /// <summary>Rains on the reels while they run.</summary>
    public Node gifts = null!;

    public VevedirerAririrorMapPanel mapPanel = null!;

    /// <summary>The next spin brings the boost of more gifts.</summary>
    public bool GiftsAhead { get; set; }

    /// <summary>After a landing the map opens, and the canoe moves up.</summary>
    public override bool IsCovered => mapPanel.isOpenMap;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        Stage.Bus.Send(OnReelsStartRunMsg);
        if (!GiftsAhead) return;
        GiftsAhead = false;
        gifts.ActiveSelf = true;
        Shows.Sound("gift_added");
        HoldReels(GiftSeconds, () => Fade.Out(gifts));
    }
}
