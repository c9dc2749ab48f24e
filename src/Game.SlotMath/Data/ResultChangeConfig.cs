namespace Game.Slots.Data;

/// <summary>
/// How a result that didn't hit may be changed. It is read and kept for machines that want it; no draw of the core
/// applies it.
/// </summary>
public sealed class ResultChangeConfig
{
    /// <summary>"FixedResult" and "RandomRate" count only beside "ReelRandomConfig".</summary>
    public ResultChangeConfig(Dict? info)
    {
        changeRateWhenNotHit = DictionaryUtil.GetFloatValue(info, 0, "ChangeRateWhenNotHit");
        if (DictionaryUtil.GetListValue(info, "ReelRandomConfig") is not { } reels) return;
        reelChangeConfigs.AddRange(reels.Select(r => new ReelChangeConfig(r as Dict)));
        totalChangeWeight = reelChangeConfigs.Sum(r => r.winSymbolDisappearWeight);
        fixedResult = DictionaryUtil.GetStringValue(info, "", "FixedResult");
        randomRate = DictionaryUtil.GetFloatValue(info, 1, "RandomRate");
    }

    public List<ReelChangeConfig> reelChangeConfigs { get; } = [];
    public int totalChangeWeight { get; }
    public string? fixedResult { get; }
    public float changeRateWhenNotHit { get; }
    public float randomRate { get; } = 1;

    /// <summary>Drawn anew at every read.</summary>
    public bool canChangeWhenNotHit => changeRateWhenNotHit > SlotServices.Current.Random.NextSingle();

    /// <summary>Drawn anew at every read.</summary>
    public bool isRandomType => randomRate > SlotServices.Current.Random.NextSingle();

    public int GetNeedChangeNumber() => reelChangeConfigs.Count(r => r.needChange);

    /// <summary>Different reels by weight: at least one, at most as many as can be picked.</summary>
    public List<int> NotHitReelIndexList(int count)
    {
        if (reelChangeConfigs.Count == 0) return [];
        List<int> reels = [NotHitReelIndex()];
        var most = Math.Min(count, GetNeedChangeNumber());
        while (reels.Count < most)
            if (NotHitReelIndex() is var reel && !reels.Contains(reel)) reels.Add(reel);
        return reels;
    }

    private int NotHitReelIndex() =>
        Weights.Pick(reelChangeConfigs, static r => r.winSymbolDisappearWeight, totalChangeWeight,
            SlotServices.Current.Random);
}

public sealed class ReelChangeConfig(Dict? info)
{
    public int winSymbolDisappearWeight { get; } = DictionaryUtil.GetIntValue(info, 1, "WinSymbolDisappearWeight");
    public bool needChange => winSymbolDisappearWeight > 0;
}
