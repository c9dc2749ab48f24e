/*
 * Shown sets bar and number at once, while an exchange or a status message lets both run to the
 * new score. Each step of the count also reaches the exchange panels, so their looks change as the
 * number passes their thresholds.
 */
using Engine.Animation;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The points that gather after the last landmark, and the counters at which they are exchanged.</summary>
public sealed class FantacyTravelFinalProgressPanel : Component
{
    [Child("Slider")] SmoothBar sliderSmoothMgr = null!;

    List<FantacyTravelExchangePanel> exchangePanels = [];
    Motion? _count;
    int _shown;

    protected override void Created()
    {
        exchangePanels = Node.GetAllBelow<FantacyTravelExchangePanel>();
        Listen(TravelMsg.Exchanged, () => RefreshProgress(null));
        Listen(TravelMsg.Status, () => RefreshProgress(null));
        Node.OnTap("BtnExchangeInfo", () => Trip.OpenExchangeInfoDialog());
    }

    protected override void Shown()
    {
        sliderSmoothMgr.SetValue(Trip.GetFinalScoreProgress());
        OnUpdateFinalProgress(Trip.mNodeMaterial);
    }

    public void RefreshProgress(Action? callBack)
    {
        _count?.Finish();
        sliderSmoothMgr.SetValueSmooth(Trip.GetFinalScoreProgress(), 1.2f);
        _count = Tween.Run((float)_shown, Trip.mNodeMaterial, 1.2f,
            score => OnUpdateFinalProgress((int)MathF.Round(score)), end: callBack, owner: this);
    }

    void OnUpdateFinalProgress(int score)
    {
        // Keeping the number last written lets the next count start from what the player sees.
        Node.Write("Slider/Text", _shown = score);
        foreach (var panel in exchangePanels) panel.OnUpdateFinalProgress(score);
    }
}
