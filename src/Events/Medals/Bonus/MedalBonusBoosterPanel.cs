/*
 * Shows picks made against picks due, once at creation and again on each bonus refresh message.
 */
namespace Events.Medals.Bonus;

/// <summary>The way to the multiplier stage.</summary>
public sealed class MedalBonusBoosterPanel : Component
{
    protected override void Created()
    {
        Listen(MedalManager.OnBonusGameRefreshMsg, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var (made, due) = (MedalManager.Instance.nowPickCount, MedalManager.Instance.BonusGamePick);
        // The cast keeps the fraction, and Math.Max prevents a division by zero when no picks are
        // due.
        Node.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth((float)made / Math.Max(1, due));
        Node.Write("Text", $"{made}/{due} PICKS");
    }
}
