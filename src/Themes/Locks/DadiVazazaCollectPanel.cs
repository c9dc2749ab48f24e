namespace Themes.Locks;

/// <summary>Locks the meter while the bet is too low for it, and names the bet that isn't.</summary>
public sealed class DadiVazazaCollectPanel : QualifyingBet
{
    public DadiVazazaCollectPanel() => steps = DadiVazazaMachineData.betIndex;
}
