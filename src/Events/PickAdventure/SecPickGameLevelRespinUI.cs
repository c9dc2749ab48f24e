/*
 * Draws the scarabs on a respin level's grid and leads into the respins. CheckRespin is reached on
 * creation, from the button, and from the track once it has scrolled here.
 */
namespace Events.PickAdventure;

/// <summary>A level of respins on the track, with the scarabs that the levels before have left on its grid.</summary>
public sealed class SecPickGameLevelRespinUI : SecPickGameLevelUI
{
    protected override void Created()
    {
        base.Created();
        Listen(SecPickMsg.SwitchRound, () =>
        {
            foreach (var cell in Node.Find("CommonPanel")!.GetAllBelow<PlayAnimationMono>()) cell.PlayAnimation("hide");
        });
        RefreshSymbolUI();
        this.LeadOn(1, CheckRespin);
    }

    public void CheckRespin() => Manager.CheckRespinLevel(myOrder);

    public void RefreshSymbolUI()
    {
        // With the present level at 5, levels 5 to 7 draw their scarabs; 4 and 8 don't.
        if (myOrder - Manager.mNowLevel is < 0 or > 2 || Manager.GetSymbolMap() is not { } map) return;
        foreach (var index in map.Keys)
        {
            if (Node.Get<PlayAnimationMono>($"CommonPanel/NodePos_{index}") is not { } cell) break;
            cell.PlayAnimation(Manager.GetSymbolAniTriggerByIndex(index));
        }
    }

    protected override void Enter() => CheckRespin();
}
