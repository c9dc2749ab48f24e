namespace Game.Social.Rating;

/// <summary>Leads to the store's page.</summary>
public sealed class RateButton : ClickBehaviour
{
    protected override void OnClick() => VersionRateManager.Instance.DoRate();
}
