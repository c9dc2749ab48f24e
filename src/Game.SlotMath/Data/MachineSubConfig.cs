namespace Game.Slots.Data;

/// <summary>
/// One reel layout of a machine. An ordinary one has a single list of display lengths, one for each reel; with several
/// lists it is a grid: a list for each column, whose entries are reels of one cell each.
/// </summary>
public sealed class MachineSubConfig
{
    private readonly List<int> _lenths;

    public MachineSubConfig(Dict? config)
    {
        this.config = config ?? [];
        coins = DictionaryUtil.GetFloatValue(config, 1, "coins");
        if (!(coins > 0)) throw new MachineFileException("coins",
            FormattableString.Invariant($"{coins} isn't above 0"));
        lineAnimationTag = (int)(DictionaryUtil.GetIntValue(config, 2, "lineAnimationTag") * coins);
        niceAnimationTag = getIntValue("niceAnimationTag", 5);
        bigAnimationTag = getIntValue("bigAnimationTag", 10);
        megaAnimationTag = getIntValue("megaAnimationTag", 20);
        colossalAnimationTag = getIntValue("colossalAnimationTag", 50);
        ultimateAnimationTag = getIntValue("ultimateAnimationTag", 100);
        wildAccumulation = getBoolValue("wildAccumulation", true);
        overlapHalfSymbol = getBoolValue("hasBlank", true);
        reelLenths = MachineFileException.In("reelLenths",
            () => Utilities.StringToListListInt(getStringValue("reelLenths", "")));
        startPositions = MachineFileException.In("startPositions",
            () => Utilities.StringToListListInt(getStringValue("startPositions", "")));
        cashOnQuit = getBoolValue("cashOnQuit", false);
        bonusWithCoins = getBoolValue("bonusWithCoins", false);
        _lenths = reelLenths.Count == 1 ? reelLenths[0] : [.. reelLenths.SelectMany(l => l)];
        if (_lenths.Exists(static l => l < 1)) throw new MachineFileException("reelLenths", "a reel shows no symbol");
        reelNumber = _lenths.Count;
        symbolNumber = _lenths.Sum();
    }

    /// <summary>The layout's object, for keys of the machine's own.</summary>
    public Dict config { get; }

    /// <summary>Pay-table credits in one bet.</summary>
    public float coins { get; }

    /// <summary>In credits: a line that pays less animates as a low win.</summary>
    public int lineAnimationTag { get; }

    // The win tiers are multiples of the bet.
    public int niceAnimationTag { get; }
    public int bigAnimationTag { get; }
    public int megaAnimationTag { get; }
    public int colossalAnimationTag { get; }
    public int ultimateAnimationTag { get; }

    /// <summary>All multipliers of a line multiply together; else only the first counts.</summary>
    public bool wildAccumulation { get; }

    /// <summary>Every drawn column has a half-visible cell at either end ("hasBlank").</summary>
    public bool overlapHalfSymbol { get; }

    public List<List<int>> reelLenths { get; }
    public List<List<int>> startPositions { get; }

    /// <summary>Wins are paid only on the spin that ends the respin feature.</summary>
    public bool cashOnQuit { get; }

    /// <summary>Bonus awards are multiples of the bet, not credits.</summary>
    public bool bonusWithCoins { get; }

    public int reelNumber { get; }
    public int symbolNumber { get; }

    public int getIntValue(string infoName, int defaultValue) =>
        DictionaryUtil.GetIntValue(config, defaultValue, infoName);
    public bool getBoolValue(string infoName, bool defaultValue) =>
        DictionaryUtil.GetBoolValue(config, defaultValue, infoName);
    public string getStringValue(string infoName, string defaultValue) =>
        DictionaryUtil.GetStringValue(config, defaultValue, infoName);

    /// <summary>Of all reels, column by column. Not to be changed.</summary>
    public List<int> GetLenths() => _lenths;

    public int GetSymbolCount() => symbolNumber;
    public int GetReelLenth(int IndexOfDisplay) =>
        IndexOfDisplay >= 0 && IndexOfDisplay < _lenths.Count ? _lenths[IndexOfDisplay] : 0;
    public bool IsGridModle() => reelLenths.Count > 1;
    public int GetXReelCount() => IsGridModle() ? reelLenths.Count : reelNumber;
    public int GetYReelCount(int xReelIndex) => IsGridModle() ? reelLenths[xReelIndex].Count : 1;
    public int GetYReelCountByReelIndex(int indexOfReel) => GetYReelCount(GetXIndex(indexOfReel));
    public int GetXIndex(int indexOfReel) => IsGridModle() ? Locate(indexOfReel)?.X ?? 0 : indexOfReel;

    /// <summary>Meant for grids; on an ordinary layout the reel index comes back.</summary>
    public int GetYIndex(int indexOfReel) => IsGridModle() ? Locate(indexOfReel)?.Y ?? 0 : indexOfReel;

    /// <summary>The strip index at which a reel starts.</summary>
    public int GetStartPosition(int IndexOfDisplay, int stripLenth)
    {
        var (x, y) = Locate(IndexOfDisplay) ?? throw new ArgumentOutOfRangeException(nameof(IndexOfDisplay));
        return (2 * stripLenth - reelLenths[x][y] / 2 - 1 - startPositions[x][y]) % stripLenth;
    }

    private (int X, int Y)? Locate(int reel)
    {
        for (var x = 0; x < reelLenths.Count; reel -= reelLenths[x++].Count)
            if (reel < reelLenths[x].Count) return (x, reel);
        return null;
    }
}
