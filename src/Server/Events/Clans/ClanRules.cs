namespace Server.Events.Clans;

/// <summary>What only the server knows of clubs. Prices, chests and the key stand in the section "BrixaClan".</summary>
public sealed class ClanRules : EventRules
{
    /// <summary>Of a paid spin at the usual bet.</summary>
    public double SpinPoints = 1;

    /// <summary>About what the keenest mate has at a season's end.</summary>
    public double Best;

    /// <summary>Hourly bonuses that a point is worth when the club misses the key.</summary>
    public double PointWorth;

    public int SendsPerDay, FoundingHours;

    /// <summary>A win of so many bets is shared with the club.</summary>
    public int SuperWin;

    /// <summary>Hourly bonuses in a shared win, and points for a card that is sent.</summary>
    public double Gift, Thanks;

    /// <summary>The clubs that can be joined, as "logo number, blank, name".</summary>
    public List<string> Clubs = [];

    public List<string> Mottoes = [], Lines = [], Answers = [], Welcomes = [], Machines = [];

    public List<MissionRow> Missions = [];

    public sealed class MissionRow
    {
        /// <summary>The key of the event that it is played in.</summary>
        public string Event = "";

        /// <summary>The kind of task that moves it.</summary>
        public string Counts = "";

        /// <summary>The most that one member can add.</summary>
        public int Limit;

        public List<long> Targets = [];
        public List<List<object?>> Rewards = [];
    }
}
