namespace Themes.Wheels;

/// <summary>A bonus game whose award is a record of its own.</summary>
public abstract class BonusData<TAward>(string name, Dict? gameInfos) : GameData(name, gameInfos)
    where TAward : GameAward, new()
{
    /// <summary>Ends the draws of a table that would go on for ever.</summary>
    protected const int MostDraws = 100;

    public TAward Award { get; private set; } = new();

    public override GameAward GetGameAward() => Award;

    public override void SetGameAward(string awardInfo) => Award = Read<TAward>(awardInfo);

    /// <summary>One entry of a table, and its place there; without the table, 0 at place 0.</summary>
    protected static (int Value, int Place) Draw(MachineData machineData, string table) =>
        machineData.NeedTable(table) is { } strip ? (strip.GetAndCreateOne(), strip.resultStartAtReel) : default;
}
