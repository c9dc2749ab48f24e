namespace Themes.Links;

/// <summary>Tells only how many are left.</summary>
public sealed class VozoDereVadaFreespinPanel : CommonFreespinPanel
{
    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        freespinText?.Text = $"{leftFreespinTime}";
}
