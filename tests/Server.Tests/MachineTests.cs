using Engine.Screens;
using Game.Core;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Server.Tests;

/// <summary>Machines played as in the game, from their own scene, against a real server.</summary>
public sealed class MachineTests : IDisposable
{
    readonly TestServer _server = new();
    readonly string _data = Directory.CreateTempSubdirectory("machine-test-").FullName;
    readonly GameClient _client;
    long _shown, _held;

    public MachineTests()
    {
        _client = new GameClient(_server.Live, _data);
        Assert.True(_client.SignUp(), string.Join('\n', _client.Errors));
        _client.Stage.Bus.Listen<long>(SlotControllerConstants.OnBlanceChangeForDisPlay, coins => _shown = coins);
        _client.Stage.Bus.Listen<long>(SlotControllerConstants.AddCoinsForDispay, coins => _shown += coins);
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    static MachineGameState State => SlotController.Current!.machineGameState!;

    public static TheoryData<string> Samples() =>
        [.. Directory.GetFiles(Path.Combine(Machines, "made"), "*.json").Select(f => Path.GetFileNameWithoutExtension(f)).Order()];

    static string Machines => Path.Combine(TestServer.Root, "content", "machines");

    void Enter(string file)
    {
        var library = new MachineLibrary(Machines);
        var name = library.Describe(file).Name;
        DataConfigManager.GetInstance().GetSlotMachineConfigByName(name)!.ParseDict(library.Open(file)!);
        SlotController.machineName = name;
        Scenes.Of(_client.Stage).Load("SlotMachine");
        Assert.True(_client.Until(() => SlotController.Current?.machineGameState != null), string.Join('\n', _client.Errors));
    }

    /// <summary>Steps as fast as it goes.</summary>
    void Play(Func<bool> condition, double most = 900)
    {
        var stage = _client.Stage;
        for (var start = stage.Clock.Time; !condition(); stage.Step())
        {
            // The game's seconds fly, the server's don't.
            if (State.spinConnecting) Thread.Sleep(1);
            _held = UserProfile.Instance.coin;
            Assert.True(stage.Clock.Time - start < most, $"nothing for {most} s after {State.totalSpinTime} spins; {string.Join('\n', _client.Errors)}");
        }
    }

    [Theory]
    [MemberData(nameof(Samples))]
    public void Coins_shown_held_and_stored_agree_after_every_spin(string file)
    {
        Enter(file);
        UserProfile.Instance.IncreaseBalance(50_000_000, AddCoinType.bonusgame);
        Assert.True(_client.Until(() => BalanceOutbox.Instance.Count == 0));
        // Each answer brings the stored balance, which must be the one that the game has worked out.
        _client.Stage.Bus.Listen(UpdataAsset.PlayerChanged, () => Assert.Equal(_held, UserProfile.Instance.coin));
        State.autoRun = true;
        Assert.True(SlotController.Current!.DoSpin());
        for (var spins = 1; spins <= 1000; spins++)
        {
            Play(() => !State.spinning);
            Assert.Equal(UserProfile.Instance.coin, _shown);
            Play(() => State.spinning);
            Assert.Empty(_client.Errors);
        }
    }
}
