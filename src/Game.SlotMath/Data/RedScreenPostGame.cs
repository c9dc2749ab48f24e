namespace Game.Slots.Data;

/// <summary>Stops every spin at places chosen beforehand. Now and then it queues a series of paying ones.</summary>
public class RedScreenPostGame : GameData
{
    /// <summary>Names the places of ordinary spins.</summary>
    public const string Ordinary = "NO";

    /// <summary>The series; each element comes with a chance of its weight in <see cref="maxRandom"/>.</summary>
    public readonly List<List<ElementData>> ElementDatas = [];

    /// <summary>By name: sets of stops, one for each reel.</summary>
    public readonly Dictionary<string, List<List<int>>> displayIndexs = [];

    public readonly int maxRandom, sequenceRandom;

    /// <summary>A series is tried in one of so many spins.</summary>
    public readonly float blankScale;

    /// <summary>The stops of the coming respins.</summary>
    public readonly List<List<int>> results = [];

    public RedScreenPostGame(string name, Dict? gameInfos) : base(name, gameInfos)
    {
        foreach (var series in (DictionaryUtil.GetListValue(gameInfos, "Pays") ?? []).OfType<List<object?>>())
            ElementDatas.Add(series.ConvertAll(static element => new ElementData(element as Dict)));
        foreach (var (key, sets) in DictionaryUtil.GetDictionaryValue(gameInfos, "PayResults") ?? [])
            displayIndexs[key] = [.. $"{sets}".Split(';', StringSplitOptions.RemoveEmptyEntries)
                .Select(static s => Utilities.StringToListInt(s, ','))];
        maxRandom = DictionaryUtil.GetIntValue(gameInfos, 10_000_000, "MaxRandom");
        blankScale = DictionaryUtil.GetFloatValue(gameInfos, 2.5f, "BlankScale");
        sequenceRandom = (int)(blankScale * ElementDatas.Count);
        foreach (var needed in ElementDatas.SelectMany(static s => s).Select(static e => e.name).Append(Ordinary))
            if (displayIndexs.GetValueOrDefault(needed) is not { Count: > 0 })
                throw new FormatException($"PayResults has no \"{needed}\"");
    }

    public override void SetMiddlePosition(MachineData machineData)
    {
        var random = SlotServices.Current.Random;
        if (results.Count == 0 && random.Next(sequenceRandom) is var series && series < ElementDatas.Count)
            foreach (var element in ElementDatas[series])
                if (random.Next(maxRandom) < element.weight) results.Add(Any(element.name, random));
        machineData.middlePositions = [.. results.Count > 0 ? results[0] : Any(Ordinary, random)];
        if (results.Count > 0) results.RemoveAt(0);
    }

    List<int> Any(string key, Random random) => displayIndexs[key][random.Next(displayIndexs[key].Count)];
}
