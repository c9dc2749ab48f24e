namespace Server.Events.Album;

public sealed class AlbumRules : EventRules
{
    public const int GroupSize = 10;
    public const string Standard = "Standard", Gold = "Gold", Ace = "Ace";

    /// <summary>They take turns.</summary>
    public List<Season> Seasons = [];

    /// <summary>The stars of a group's first nine cards, of which the ninth is its gold card.</summary>
    public List<int> Stars = [];

    /// <summary>By group: the stars of its lucky card, and its prize in hourly bonuses.</summary>
    public List<int> LuckyStars = [], GroupPrizes = [];

    public int AlbumPrize;

    /// <summary>What a full group gives beside its coins.</summary>
    public List<object?> GroupReward = [];

    /// <summary>How often a card comes, by its stars.</summary>
    public List<double> Weights = [];

    /// <summary>By group, the share of that which its gold and lucky card have: the first groups fill soon.</summary>
    public List<double> RareShares = [];

    /// <summary>The chance that a card is one which the player lacks: any of a pack, and the one it promises.</summary>
    public double Fresh, FreshPromised;

    /// <summary>By their kind of award.</summary>
    public Dictionary<string, Pack> Packs = [];

    /// <summary>Spins for a pack, at the usual bet.</summary>
    public double SpinsPerPack = 90;

    /// <summary>Drawn by weight: for a spin, for one on a machine with the lucky sign, and for a new level.</summary>
    public List<object?> SpinPacks = [], LuckySpinPacks = [], LevelPacks = [];

    public List<object?> Welcome = [];
    public List<ChallengeStep> Challenge = [];
    public List<LuckySymbol> Symbols = [];
    public List<StarWheel> Wheels = [];
    public int DailyWheels, WildDays;

    /// <summary>Cards are counted through the album, group by group.</summary>
    public int CardCount => GroupPrizes.Count * GroupSize;

    public Season SeasonOf(Round round) => Seasons[(int)Math.Abs(round.Number % Seasons.Count)];

    public static string TypeOf(int card) => (card % GroupSize) switch { 8 => Gold, 9 => Ace, _ => Standard };

    public int StarsOf(int card) => TypeOf(card) == Ace ? LuckyStars[card / GroupSize] : Stars[card % GroupSize];

    public double WeightOf(int card) =>
        Weights[StarsOf(card) - 1] * (TypeOf(card) == Standard ? 1 : RareShares[card / GroupSize]);

    /// <summary>The stars that a spare copy is traded for.</summary>
    public int WorthOf(int card) => StarsOf(card) * (TypeOf(card) == Ace ? 2 : 1);

    public sealed class Season
    {
        public string Name = "";
        public List<Group> Groups = [];
    }

    public sealed class Group
    {
        public string Name = "", Picture = "", Scene = "";

        /// <summary>Ten times "picture Name", with commas between them.</summary>
        public string Cards = "";
    }

    /// <summary>So many cards, of which one is of this type and has at least these stars.</summary>
    public sealed class Pack
    {
        public int Cards, Stars;
        public string Type = Standard;
    }

    public sealed class ChallengeStep
    {
        public int LuckyCard, SpinCount;
    }

    /// <summary>Of the lucky spin's three reels. A win above 999 is a pack, one above 9,999 a gold pack.</summary>
    public sealed class LuckySymbol
    {
        public string Picture = "";
        public double Weight;
        public int Pair, Three;
    }

    public sealed class StarWheel
    {
        public int StarCount;
        public bool ForMembers;

        /// <summary>"Value" in hourly bonuses, and "Weight"; the best comes first.</summary>
        public List<object?> WheelData = [];

        /// <summary>Awards, each with the "Index" of its wedge.</summary>
        public List<object?> Reward = [];
    }
}
