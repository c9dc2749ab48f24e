namespace Themes.Classic;

/// <summary>Two coins on the first two reels make the third run tense.</summary>
public class ZiziDovevuMachineController : MachineController
{
    const int AnticipationIndex = 2;

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        IndexOfDisplay == AnticipationIndex && machineData is ZiziDovevuMachineData { FirstTwoCoinsCount: > 1 }
        || base.NeedPlayAnticipationEffect(IndexOfDisplay);
}
