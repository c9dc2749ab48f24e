namespace Game.Slots.Data;

public class JackpotBonusAward : GameAward
{
    /// <summary>The jackpots that the picks show, in order.</summary>
    public List<int> vs { get; set; } = [];

    /// <summary>The one that is won; −1 for none.</summary>
    public int j { get; set; } = -1;
}

/// <summary>Jackpots are drawn from a table, no entry twice, until one of them has come "Max" times.</summary>
public class JackpotBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const string Table = "IntJackpotBonusStack";

    public JackpotBonusAward jackpotBonusAward = new();
    public readonly int Max = DictionaryUtil.GetIntValue(gameInfos, 0, "Max");

    /// <summary>How often each jackpot has come.</summary>
    protected readonly Dictionary<int, int> countMap = [];

    public override IEnumerable<int> WonJackpots => [jackpotBonusAward.j];

    public override GameAward GetGameAward() => jackpotBonusAward;
    public override void SetGameAward(string awardInfo) => jackpotBonusAward = Read<JackpotBonusAward>(awardInfo);

    public override void CreateGameAward(MachineData machineData)
    {
        var award = jackpotBonusAward;
        (award.n, award.j) = (name, -1);
        award.vs.Clear();
        countMap.Clear();
        var left = machineData.NeedTable(Table);
        while (left is { Count: > 0 })
        {
            var drawn = AddValue(left);
            if ((award.j = HitJackpotIndex()) >= 0)
            {
                award.v = machineData.GetJackpotAwardWithCoins(award.j, machineData.BonusBet);
                return;
            }
            left = new RandomStrip<int>(left, [drawn]);
        }
        SlotServices.Current.Report($"{machineData.machineConfig.name}: no jackpot is {Max} times in {Table}");
    }

    /// <summary>Draws a pick; answers its place in the table.</summary>
    public int AddValue(RandomStrip<int> randomStrip)
    {
        var value = randomStrip.GetAndCreateOne();
        jackpotBonusAward.vs.Add(value);
        countMap[value] = countMap.GetValueOrDefault(value) + 1;
        return randomStrip.resultStartAtReel;
    }

    public int HitJackpotIndex()
    {
        foreach (var (jackpot, count) in countMap)
            if (count == Max) return jackpot;
        return -1;
    }
}
