using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>
/// A die on its button, which rattles while it rolls. Without dice a tap leads to where they are sold.
/// </summary>
public abstract class TreasureHunterGameDicePanel : IndieGameDicePanel
{
    /// <summary>Shows for a moment when the die appears.</summary>
    public CommonAniTipPanel? CommonAniTipPanel;

    protected static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", OnClick);
        this.After(0.6f, () => CommonAniTipPanel?.OnOpenAniTipButtonClick());
        this.After(2.2f, () => CommonAniTipPanel?.OnCloseAniTipButtonClick());
    }

    protected abstract void OnClick();

    protected static bool HasDie()
    {
        if (Hunt.HasGameCard()) return true;
        Hunt.OpenIndieGameBuffDialog();
        Hunt.PlaySound(NoDice_Key);
        return false;
    }

    public override void OnRollStart()
    {
        base.OnRollStart();
        Hunt.PlaySound(roll_Key, loop: true);
    }
}
