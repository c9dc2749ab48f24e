namespace Events.TreasureHunt;

/// <summary>What lay on a stone or in a box. With nothing to show it goes again.</summary>
public sealed class TreasureHunterGameMapAwardDialog : EventRewardDialog
{
    public TreasureHunterGameMapAwardDialog() => heldBack = true;

    public override void InitUI()
    {
        base.InitUI();
        if (Awards.Count == 0) this.After(0.1f, ForceClose);
    }
}
