namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>A high first figure makes both other reels tense, a low one with a second figure the last.</summary>
public sealed class ZadiDoderoviRoredizMachineController : NumberMachineController
{
    int _firstTense = int.MaxValue;

    public override void ReelsStartRun()
    {
        _firstTense = ((ZadiDoderoviRoredizMachineData)machineData).GetNumberByReelIndex() switch
        {
            [> 4, ..] => 1,
            [> 0, >= 0, ..] => 2,
            _ => int.MaxValue,
        };
        base.ReelsStartRun();
    }

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) => IndexOfDisplay >= _firstTense;
}
