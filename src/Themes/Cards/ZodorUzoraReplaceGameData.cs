/*
 * Replaces the symbols on the visible reels that carry the "IsBingo" tag with balls drawn from a
 * weighted table, while a new result is being prepared. ChangeValueOnCreateRaw walks the windows
 * and writes the balls into them, and CreateOneTime does the drawing. Both share the machine's
 * record, whose oldIndex holds the table positions of balls already used and so carries over from
 * spin to spin.
 */
namespace Themes.Cards;

/// <summary>Placeholders become balls that the card hasn't seen; one that would mark it may be drawn again.</summary>
public sealed class ZodorUzoraReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsBingo") ? ZodorUzoraMachineData.BallTable : null;

    public override void ChangeValueOnCreateRaw(MachineData machineData)
    {
        var (strips, record) = (machineData.resultData.RandomStrips, ((ZodorUzoraMachineData)machineData).GetData());
        for (var reel = 0; reel < strips.Count; reel++)
        {
            var window = strips.GetStripResults(reel)!;
            for (var row = 0; row < window.Count; row++)
            {
                if (TableOf(machineData, window[row]) is not { } table || machineData.NeedTable(table) is not { } balls)
                    continue;
                var ball = CreateOneTime(balls, record);
                // A ball whose number is on the card is drawn again when the configured chance
                // gives 1. The second draw stands, even if it is on the card too.
                if (record.bingoCardMaps.Contains(
                    ZodorUzoraMachineData.NumberOf(machineData.itemManager.getSymbolInfo(ball)))
                    && machineData.machineConfig.extroInfos.GetRandomInt("IntChangeBingoStack") == 1) ball =
                        CreateOneTime(balls, record);
                // Recorded after the redraw, so a ball that was given up stays available. Free
                // spins avoid recorded balls but add none.
                if (!machineData.machineGameState.currentIsFreespin) record.oldIndex.Add(balls.GetIndex(ball));
                window[row] = ball;
            }
        }
    }

    // When all balls have been seen, they go back into the drum.
    static int CreateOneTime(RandomStrip<int> balls, ZodorUzoraMachineData.Data record)
    {
        var ball = balls.GetAndCreateOne();
        if (!record.oldIndex.Contains(balls.resultStartAtReel)) return ball;
        if (new RandomStrip<int>(balls, record.oldIndex) is { TotalWeights: > 0 } left) return left.GetAndCreateOne();
        record.oldIndex.Clear();
        return ball;
    }
}
