using System.Numerics;
using Server;

namespace Support;

/// <summary>Who sits down to a <see cref="PlayedGame"/>, where and when.</summary>
public sealed record Seat
{
    public static Seat Newcomer { get; } = new();

    /// <summary>Events that open windows and pay between any spins. They run only for a seat that names them.</summary>
    public static IReadOnlyList<string> Resting { get; } =
        ["BrixaCardGame", "DailyMission", "MissionPass", "DiamondChallenge", "DailyMissionChallenge", "GrowthTask",
            "Videos",
            "TreasureHunterGame", "CircleRoadGame",
            "BingoGame", "CookingMaster", "FantacyTravelGame", "SnakeLadderGame",
            "LuckyVaultGame", "ScratchBonus", "BrixaQuest", "QuestGame", "pickGame", "PickBonus",
            "Medal", "HatCarnival", "DefendFarm",
            "BrixaLeagues", "Tournament", "Trophy", "TopWinner", "SkyRace", "WinnerClub", "WinnerBooster", "WinAgain",
            "LevelClash", "MegaWinner", "JackpotWins", "UltimateWinner", "SuperWinner",
            "SecPickGame",
            "BrixaClan",
            "NewStampIt", "StampitTimes", "StampitBrixa", "BrixaLotto", "BrixaRaffle", "CashBack",
                "CashBackBigWinWheel", "RepeatWin"];

    /// <summary>Has reached everything that a level opens, and coins for all of it.</summary>
    public static Seat Seasoned { get; } = new() { Level = 200, Coins = 5_000_000_000, Gems = 50_000 };

    /// <summary>The Ultra Bet is open to him.</summary>
    public static Seat HighRoller { get; } = Seasoned with { Coins = 900_000_000_000 };

    /// <summary>Level, coins and gems; 0 leaves what a new player gets.</summary>
    public int Level { get; init; }
    public long Coins { get; init; }
    public long Gems { get; init; }

    /// <summary>The events whose round begins now, whatever the calendar says.</summary>
    public IReadOnlyList<string> Events { get; init; } = [];

    /// <summary>Every event runs.</summary>
    public bool AllEvents { get; init; }

    /// <summary>No event rests: each comes and goes as it does for a real player.</summary>
    public bool ByCalendar { get; init; }

    /// <summary>
    /// The guide, the daily bonus and the welcome meet the player, as they do a real one; their dialogs are left open.
    /// </summary>
    public bool Greeted { get; init; }

    /// <summary>Of both the game's and the server's chance.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>In UTC; a Tuesday's noon.</summary>
    public DateTime Start { get; init; } = new(2030, 1, 15, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Country code, empty when unknown.</summary>
    public string Region { get; init; } = "";

    /// <summary>Of the player's clock on the wall.</summary>
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Local;

    /// <summary>The window's size.</summary>
    public Vector2 Window { get; init; } = new(1280, 720);

    /// <summary>A data folder that stays; without it the game plays in one of its own and removes it.</summary>
    public string Folder { get; init; } = "";

    /// <summary>A data folder that the game begins with a copy of, and leaves as it is.</summary>
    public string Past { get; init; } = "";

    /// <summary>Changes the server's options before it starts.</summary>
    public Func<ServerOptions, ServerOptions> Options { get; init; } = static options => options;

    /// <summary>Prepares more for the player with this uid, before the game starts.</summary>
    public Action<LocalServer, string>? Prepare { get; init; }

    /// <summary>Has had the house's welcome already, so an arrival is one like any other.</summary>
    public static Action<LocalServer, string> Welcomed { get; } =
        static (server, uid) => server.Setup.Change(uid, static call => call.SetGroup("welcome", true));

    /// <summary>Two notices, which leave the next start room for the daily bonus alone.</summary>
    public static void FillStart(Server.Requests.Call call)
    {
        foreach (var id in (string[])["first", "second"])
            Server.Features.ServerEvents.Add(call, id, new()
            {
                ["Result"] = "OpenDialog", ["TriggerPoint"] = "EnterApp", ["Priority"] = 900L,
                ["Para"] = new Dict { ["DialogName"] = "SkyRaceEndDialog" },
            });
    }

    /// <summary>Looks over the player's shoulder.</summary>
    public IOnlooker? Onlooker { get; init; }

    /// <summary>Hears the game. Without one it is silent, and faster.</summary>
    public Ear? Ear { get; init; }
}
