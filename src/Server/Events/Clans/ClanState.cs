namespace Server.Events.Clans;

/// <summary>A player's life in clubs. It outlasts the seasons.</summary>
public sealed class ClanState
{
    public Club? Club;

    /// <summary>The private clubs that were asked, by id, and when each says yes.</summary>
    public Dictionary<string, long> Applied = [];

    public long FoundsFreeAt, AsksAgainAt, SendDay;
    public int Sent;

    /// <summary>Gems that were paid for a club which isn't founded yet.</summary>
    public long Deposit;

    /// <summary>Rewards and cards that came about while nobody read a reply.</summary>
    public List<Owed> Owed = [];

    public List<int> Cards = [];

    /// <summary>When a mate gave the last of them. The album's season may end before they are handed over.</summary>
    public long CardsAt;

    /// <summary>The mission of the club that was left last: its stages aren't paid again in another club.</summary>
    public Mission? LeftMission;

    /// <summary>The clubs that were left within a day, by id, and when.</summary>
    public Dictionary<string, long> Left = [];

    /// <summary>Rewards of missions, which wait for a visit to the hall or else for the season's end.</summary>
    public List<Owed> Kept = [];
}

/// <summary>The player's club, or another one while it is looked at.</summary>
public sealed class Club
{
    public const string Public = "Public", Private = "Private";

    public string Id = "", Name = "", Desc = "", Icon = "", Type = Public;
    public int VipLimit;

    /// <summary>The imagined members; the player isn't among them.</summary>
    public List<Mate> Mates = [];

    /// <summary>The next of the club's crowd to knock at its door.</summary>
    public int NextRival;

    /// <summary>The player's place, from 1: the bit in the state of messages.</summary>
    public int Seat;

    public bool Leads, HasKey;
    public double Points;
    public int Likes;

    /// <summary>This season's points of those who have left.</summary>
    public long Banked;

    public long SeasonStart, SeasonEnd;

    /// <summary>Up to here the mates' doings are worked out.</summary>
    public long Clock;

    public Mission? Mission;

    public List<Message> Chat = [];

    /// <summary>The newest message, and the newest that the player has fetched.</summary>
    public long LastId, Fetched;

    /// <summary>What mates will do in answer to the player.</summary>
    public List<Answer> Answers = [];
}

public sealed class Mate
{
    /// <summary>Who of the club's crowd it is.</summary>
    public int Rival;

    public int Seat, Likes;
    public long Joined;
    public bool Leads;
}

public sealed class Message
{
    /// <summary>In the place of a rival's number.</summary>
    public const int Player = -1;

    public long Id, Time;
    public int Type, From, State;

    /// <summary>A line as it was written; for all other types a JSON object.</summary>
    public string Text = "";
}

public sealed class Answer
{
    public long Time;

    /// <summary>The message that is answered.</summary>
    public long To;
}

public sealed class Mission
{
    public int Row;
    public long Start, End, Own;

    /// <summary>What the mates have added; it never falls, whoever leaves.</summary>
    public long Others;

    /// <summary>Stages that the player has been rewarded for.</summary>
    public int Paid;
}

/// <summary>A dialog that waits for the player, with what its button pays.</summary>
public sealed class Owed
{
    public string Action = "";
    public List<object?> Reward = [];
    public Dict Para = [];
}
