/*
 * Adds one lamp for each number from Lowest to Highest, both included.
 */
namespace Events.Bingo;

/// <summary>The board of all numbers.</summary>
public sealed class BingoLibraryBallPanel : Component
{
    protected override void Created()
    {
        for (var number = BingoGameManager.Lowest; number <= BingoGameManager.Highest; number++)
        {
            var lamp = Templates.Load("BingoLamp")!;
            (lamp.Name, lamp.Get<BingoNumLibraryNodePanel>()!.myNum) = ($"Num_{number}", number);
            // By now myNum is set, which the lamp's Created reads.
            Node.Add(lamp);
        }
    }
}
