/*
 * Plays jackpots in a World without client or network, on a temporary folder with two machines:
 * Shared, whose jackpots are marked as backend, and Own, whose jackpots are not. The tests call
 * world.Jackpots directly: Play takes a bet, NoteWon takes a win reported without one, and Push
 * plays for the other players. Pools reads back what the database keeps. xUnit makes a new
 * instance for each test, so no pool carries over to the next.
 */
using Game.Data;
using Server.Economy;
using Server.Players;
using Server.Push;
using Server.Requests;

namespace Server.Tests;

public sealed class JackpotTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("jackpots-").FullName;
    private readonly TestClock clock = new();
    private readonly World world;

    public JackpotTests()
    {
        // Pool 0 has a MinBet of 100 and pool 1 has none, so a bet of 50 may win the second but
        // not the first.
        File.WriteAllText(Path.Combine(folder, "shared.json"), """
            { "name": "Shared",
              "jackpots": [{ "backend": true, "betMulti": 4, "MinBet": 100 }, { "backend": true, "betMulti": 1 }] }
            """);
        File.WriteAllText(Path.Combine(folder, "own.json"),
            """{ "name": "Own", "jackpots": [{ "baseBet": 10 }, { "baseBet": 1 }] }""");
        world = new World(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "data"), ContentFolder = Path.Combine(TestServer.Root, "content",
                "server"), MachineFolder = folder, Md5Key = "", Seed = 3,
            Clock = clock,
        });
    }

    public void Dispose()
    {
        // The world goes first, because its data lies in the folder that is deleted next.
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_shared_jackpot_gives_back_its_share_of_the_bets_at_any_bet()
    {
        var player = new PlayerState("a", new Dict());
        var (bets, paid, small) = (0L, 0L, 0L);
        world.Database.Run(() =>
        {
            // Half the bets lie below the MinBet of 100 and half above it. Together they come to
            // 30,000 x 5,050 = 151,500,000 coins.
            for (var i = 0; i < 60_000; i++) One(i % 2 == 0 ? 50L : 5000L);
            return true;
        });
        // About one percent comes back: between 1,212,000 and 1,818,000 coins for these bets. The
        // seed is fixed, but the range leaves room for a change in the order of draws.
        Assert.InRange((double)paid / bets, 0.008, 0.012);
        Assert.Equal(0, small);

        void One(long bet)
        {
            var before = player.Coins;
            var call = Play(player, "Shared", bet);
            bets += bet;
            // The whole difference counts as a win, so this holds only while Jackpots.Play leaves
            // the bet itself out of the player's coins.
            paid += player.Coins - before;
            // JackpotWin is keyed by the pool's index as text; "0" is the pool with the MinBet.
            if (bet < 100 && DictionaryUtil.GetDictionaryValue(call.Reply, "JackpotWin")?.ContainsKey("0") == true)
                small++;
        }
    }

    /// <summary>
    /// Their many bets win what many bets do, not one jackpot for a bet as large as all of them. A pool that has grown
    /// for long is won like any other.
    /// </summary>
    [Fact]
    public void Other_players_win_shared_jackpots_too()
    {
        world.Database.Run(() =>
        {
            world.Database.SetShared("jackpots", """{ "Shared": [1000000000, 1000000000] }""");
            return true;
        });
        using var channel = new PushChannel(world, 0, timed: false);
        var (wins, before) = (0, 0.0);
        for (var beats = 0; beats < 720; beats++)
        {
            clock.Advance(TimeSpan.FromSeconds(PushChannel.BeatSeconds));
            world.Jackpots.Push(channel);
            var pool = Pools("Shared").Sum();
            // Pools grow with bets and fall only when won, so a smaller sum than at the last beat
            // is a win. Two wins within one beat count once. The first beat can't count, as before
            // starts at 0.
            if (pool < before) wins++;
            before = pool;
        }
        Assert.InRange(wins, 70, 160);
    }

    [Fact]
    public void A_machine_that_draws_its_jackpots_itself_starts_the_won_pool_again()
    {
        var player = new PlayerState("a", new Dict());
        Play(player, "Own", 100_000);
        Assert.Equal([500, 500], Pools("Own"));
        // The bet adds 500 to pool 0, as the first one did. Pool 1 is listed as won and ends at 0,
        // without this bet's share. 7 and -1 name no pool and must do no harm.
        Play(player, "Own", 100_000, new Dict { ["JackpotID"] = new List<object?> { 1L, 7L, -1L } });
        Assert.Equal([1000, 0], Pools("Own"));
        world.Database.Run(() =>
        {
            // A win in a bonus comes with no bet, so pool 0 falls to 0 and nothing grows.
            var bonus = new Dict { ["themeName"] = "Own", ["JackpotID"] = new List<object?> { 0L } };
            world.Jackpots.NoteWon(new Call(world, player.Uid, bonus));
            return true;
        });
        Assert.Equal([0, 0], Pools("Own"));
    }

    /// <summary>
    /// Pools are kept as fractions, and the cast cuts them to whole coins. Something must have been
    /// stored under "jackpots" before this is called.
    /// </summary>
    private List<long> Pools(string machine) => Json.ToObject<Dictionary<string, List<double>>>(
        world.Database.Shared("jackpots")!)![machine].ConvertAll(pool => (long)pool);

    private Call Play(PlayerState player, string machine, long bet, Dict? body = null) => world.Database.Run(() =>
    {
        var call = new Call(world, player.Uid, body ?? []) { Player = player };
        world.Jackpots.Play(call, new Spin(machine, bet, bet, 0));
        return call;
    });
}
