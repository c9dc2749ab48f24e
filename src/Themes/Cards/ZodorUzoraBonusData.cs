using System.Globalization;

namespace Themes.Cards;

/// <summary>The pick of a jackpot, and the lines that lead to it. Those through the free centre leave it out.</summary>
public sealed class ZodorUzoraBonusData(string name, Dict? gameInfos) : JackpotBonusData(name, gameInfos)
{
    public readonly List<List<int>> BingoLine = CardLines.Read(DictionaryUtil.GetListValue(gameInfos, "BingoLine"));

    /// <summary>What a card begins with after a bingo.</summary>
    public readonly double CardBonus = Convert.ToDouble(gameInfos?.GetValueOrDefault("CardBonus") ?? 0,
        CultureInfo.InvariantCulture);

    /// <summary>The line that the last ball has filled.</summary>
    public List<int> AwardLineList { get; private set; } = [];

    public bool GetAwardLine(Dictionary<string, int> bingoMaps) =>
        (AwardLineList = BingoLine.Find(line => line.TrueForAll(cell => bingoMaps.ContainsKey(CardLines.Key(cell))))
            ?? []).Count > 0;
}
