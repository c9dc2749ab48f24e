namespace Game.Slots.Data;

/// <summary>One cell: column and place in the column.</summary>
public readonly record struct SymbolIndex(int rIdx, int sInR);

/// <summary>The animations that a symbol's animator knows by these names.</summary>
public enum AnimationState
{
    Normal = 0, WinLowCoins = 1, WinHighCoins = 2, BounsAndFreespin = 3, SmartEffect = 4, Respin = 5, RespinRevert = 6,
    BonusAnimation = 7, Emission = 8,
    Hit = 9, LinkBlink = 10,
}

/// <summary>One won award of a spin.</summary>
public class AwardPayLine : GameAward
{
    public enum AwardType
    {
        Coins = 0,

        /// <summary>The value counts free spins.</summary>
        Freespin = 1,

        /// <summary>The value is the bonus type.</summary>
        Bonusgame = 2,

        Jackpot = 3,
        Custom = 4,
    }

    public AwardType awardType;

    /// <summary>The data set that the award opens.</summary>
    public string machineData = "";

    /// <summary>The line's symbols as drawn.</summary>
    public readonly List<int> awardSymbolValue = [];

    /// <summary>For each column of the line, whether its cell takes part.</summary>
    public readonly List<bool> awardPosition = [];

    public readonly List<AnimationState> awardPlayAnimationIds = [];
    public readonly List<SymbolIndex> symbolIndexs = [];
    public int awardNumberCount;

    // What the pay table knows about the whole line.
    public int blankNumber;
    public int wildNumer;
    public int normalNumber;
    public bool allIsSame;
    public bool allIsWild;
    public bool hasNormal = true;
    public bool wildAccumulation = true;

    /// <summary>-1 when the award is no jackpot.</summary>
    public int jackpotIndex = -1;

    public bool openJackpotDialog;

    /// <summary>Where it may be used again, until it is back there.</summary>
    internal AwardPool? Home;

    public AwardPayLine(int LineIndex) => this.LineIndex = LineIndex;

    /// <summary>Below 0 for awards that belong to no line.</summary>
    public int LineIndex { get; private set; }

    public bool IsCoins() => awardType is AwardType.Coins or AwardType.Jackpot;
    public bool IsFreespinAward() => awardType == AwardType.Freespin;
    public bool IsBonusgame() => awardType == AwardType.Bonusgame;
    public bool IsJackpot() => awardType == AwardType.Jackpot;

    /// <summary>The same animation for every cell; a length of 0 means the number of winning cells.</summary>
    public void CreateDefaultAnimations(AnimationState animationId, int length)
    {
        awardPlayAnimationIds.Clear();
        for (var i = length == 0 ? awardNumberCount : length; i > 0; i--) awardPlayAnimationIds.Add(animationId);
    }

    /// <summary>For the pay rules, which fill one award after the other; cells, animations and counts stay.</summary>
    public void Clear()
    {
        awardSymbolValue.Clear();
        awardPosition.Clear();
        awardType = AwardType.Coins;
        jackpotIndex = -1;
        n = "";
        v = 0;
        openJackpotDialog = false;
    }

    /// <summary>"(A,B,C)", or "" without symbols.</summary>
    public string GetAwardSymbols(ItemManager symboMap) =>
        awardSymbolValue.Count == 0
            ? "" : $"({string.Join(',', awardSymbolValue.Select(s => symboMap.NameOf(s)).Where(s => s != null))})";

    /// <summary>As new, for another award.</summary>
    internal AwardPayLine Renew(int lineIndex)
    {
        Clear();
        LineIndex = lineIndex;
        n = null;
        machineData = "";
        awardPlayAnimationIds.Clear();
        symbolIndexs.Clear();
        awardNumberCount = blankNumber = wildNumer = normalNumber = 0;
        allIsSame = allIsWild = false;
        hasNormal = wildAccumulation = true;
        return this;
    }
}
