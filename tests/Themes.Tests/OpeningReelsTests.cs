/*
 * Guards what the reels show before a player has won anything. One test plays a game: it notes the
 * opening window, wins free spins, leaves and enters again, and expects the same symbols. The
 * other needs no scene and works out from strip and layout which symbol lies in the middle of each
 * reel at the start.
 */
using Game.Slots.Runtime;
using Support.Machines;

namespace Themes.Tests;

public sealed class OpeningReelsTests
{
    /// <summary>Free spins have strips of their own, on which the same window shows wins that nobody pays.</summary>
    [Fact]
    public void They_are_the_same_after_free_spins() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("RazurEdero");
        var opening = Shown(game.Machine);
        game.Machine.machineController.machineData.Next("Shell; *; Shell; *; Shell");
        game.Spin();
        Assert.True(game.Machine.totalFreespinTimes > 0);
        game.GoToLobby();
        game.Enter("RazurEdero");
        Assert.Equal(opening, Shown(game.Machine));
    });

    [Fact]
    public void No_jackpot_lies_on_the_line() => Assert.All(MachineStory.Library.Names, static file =>
    {
        var data = Stops.Alone(file).Data;
        for (var reel = 0; reel < data.resultData.RandomStrips.Count; reel++)
        {
            var (strip, layout) = (data.resultData.RandomStrips.GetRandomStrip(reel)!, data.machineSubConfig);
            // The halving rounds down, so 3 rows give an offset of 1, the middle one. The sum can
            // run past the strip's end, hence the remainder below.
            var line = layout.GetStartPosition(reel, strip.Count) + layout.GetReelLenth(reel) / 2;
            Assert.False(data.itemManager.getSymbolInfo(strip.GetValue(line % strip.Count))?.isJackpot);
        }
    });

    /// <summary>
    /// Cells are sorted by key so that two readings compare in the same order. The list is built at
    /// once; a lazy sequence kept from the first visit would be read only after the second.
    /// </summary>
    static IEnumerable<int> Shown(MachineGameState machine) => machine.machineController.Reels
        .SelectMany(static reel => reel.positionMap.OrderBy(static cell => cell.Key))
        .Select(static cell => cell.Value.symbolValue).ToList();
}
