/*
 * Reacts to each reel as it stops, in a game where a reel shows one cell. Earlier stops pass the
 * tension on along reelRunningSequence and collect honey; the last stop ends the animations and
 * empties the list, so that the next spin starts with none.
 */
namespace Themes.Classic;

/// <summary>
/// A bee in the middle turns the tension to the last cell of its diagonal; honey stirs from the second pot on.
/// </summary>
public class ZuzAzuzeMachineController : MachineController
{
    const int Middle = 4;

    /// <summary>The honey that has landed in this spin.</summary>
    readonly List<BaseSymbolElement> baseSymbolElements = [];

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        // The last reel has no successor, so it must not reach the lookup of the next one in
        // OnEarlierStop.
        if (baseReel.IsEndReel) OnLastStop(Cell(baseReel));
        else OnEarlierStop(baseReel, Cell(baseReel));
        baseReel.StopAnticipationAnimation();
    }

    void OnLastStop(BaseSymbolElement cell)
    {
        if (!machineGameState.currentIsFreespin) AudioEntity.Instance.StopReelSpinEffect();
        // Without a closing bee, the first and middle cells of the running order are stopped too.
        if (cell.symbolValue != ZuzAzuzeMachineData.Bee)
            baseSymbolElements.AddRange([Cell(reelRunningSequence[0]), Cell(reelRunningSequence[Middle])]);
        foreach (var stirred in baseSymbolElements) stirred.StopAnimation();
        baseSymbolElements.Clear();
    }

    void OnEarlierStop(BaseReel reel, BaseSymbolElement cell)
    {
        var next = reelRunningSequence[reel.IndexOfRunning + 1];
        if (next.ShouldStoppedByPreReel()) next.JumpToStop();
        // A bee at running index 4 sends the tension to the last reel, so this stop gives none to
        // index 5.
        var bee = reel.IndexOfRunning == Middle && cell.symbolValue == ZuzAzuzeMachineData.Bee;
        if (!fastStop) (bee ? reelRunningSequence[^1] : next).PlayAnticipationAnimation();

        if (cell.symbolValue != ZuzAzuzeMachineData.Honey) return;
        baseSymbolElements.Add(cell);
        // The first honey waits for a second: then both stir, and from the third on only the new
        // one starts.
        if (baseSymbolElements.Count == 2) baseSymbolElements[0].PlayAnimation(AnimationState.BonusAnimation);
        if (baseSymbolElements.Count >= 2) cell.PlayAnimation(AnimationState.BonusAnimation);
    }

    static BaseSymbolElement Cell(BaseReel reel) => reel.positionMap[0];
}
