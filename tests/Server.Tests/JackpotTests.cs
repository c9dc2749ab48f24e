using Game.Data;
using Server.Economy;
using Server.Players;
using Server.Requests;

namespace Server.Tests;

public sealed class JackpotTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("jackpots-").FullName;
    private readonly World world;

    public JackpotTests()
    {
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
        });
    }

    public void Dispose()
    {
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
            for (var i = 0; i < 60_000; i++) One(i % 2 == 0 ? 50L : 5000L);
            return true;
        });
        Assert.InRange((double)paid / bets, 0.008, 0.012);
        Assert.Equal(0, small);

        void One(long bet)
        {
            var before = player.Coins;
            var call = Play(player, "Shared", bet);
            bets += bet;
            paid += player.Coins - before;
            if (bet < 100 && DictionaryUtil.GetDictionaryValue(call.Reply, "JackpotWin")?.ContainsKey("0") == true)
                small++;
        }
    }

    [Fact]
    public void A_machine_that_draws_its_jackpots_itself_starts_the_won_pool_again()
    {
        var player = new PlayerState("a", new Dict());
        Play(player, "Own", 100_000);
        Assert.Equal([500, 500], Pools());
        Play(player, "Own", 100_000, new Dict { ["JackpotID"] = new List<object?> { 1L, 7L, -1L } });
        Assert.Equal([1000, 0], Pools());
        world.Database.Run(() =>
        {
            var bonus = new Dict { ["themeName"] = "Own", ["JackpotID"] = new List<object?> { 0L } };
            world.Jackpots.NoteWon(new Call(world, player.Uid, bonus));
            return true;
        });
        Assert.Equal([0, 0], Pools());

        List<long> Pools() => Json.ToObject<Dictionary<string, List<double>>>(
            world.Database.Shared("jackpots")!)!["Own"].ConvertAll(pool => (long)pool);
    }

    private Call Play(PlayerState player, string machine, long bet, Dict? body = null) => world.Database.Run(() =>
    {
        var call = new Call(world, player.Uid, body ?? []) { Player = player };
        world.Jackpots.Play(call, new Spin(machine, bet, bet, 0));
        return call;
    });
}
