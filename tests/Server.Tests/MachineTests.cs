/*
 * Spins a slot machine in a windowless client while the server's answers are lost, garbled,
 * delayed or repeated, and checks that the coins told to the display match the player's profile. A
 * Visit signs up, loads the machine and waits for its state. SpinOnce then starts a spin, steps
 * until the reels rest, waits until the server has answered the balance changes, and compares.
 * Play keeps things moving by tapping buttons of dialogs that would hold the spin up.
 */
using Engine.Controls;
using Engine.Input;
using Engine.Objects;
using Engine.Screens;
using Game.Account;
using Game.Dialogs;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Server.Tests;

/// <summary>Spins against a server that fails.</summary>
public sealed class MachineTests
{
    static string Machines => Path.Combine(TestServer.Root, "content", "machines");

    // One fault is mended by the request itself; after five, the balance's own notes bring the spin to the server.
    [Theory]
    [InlineData(Fault.LoseReply, 5)]
    [InlineData(Fault.Garble, 1)]
    [InlineData(Fault.Delay, 1)]
    [InlineData(Fault.Repeat, 1)]
    public void A_spin_ends_when_its_answer_comes_at_last(Fault fault, int times)
    {
        using var server = new TestServer();
        using var visit = new Visit(server.Live, "orchard-riot");
        // The count falls with each request: with 5, the first five see 4 down to 0 and fail, and
        // the sixth sees -1 and passes. Interlocked keeps it exact when requests come on several
        // threads. It is set after the visit has begun, so that signing up isn't disturbed.
        server.Live.Faults = _ => Interlocked.Decrement(ref times) < 0 ? Fault.None : fault;
        visit.SpinOnce();
        visit.SpinOnce();
    }

    /// <summary>One player in one machine.</summary>
    sealed class Visit : IDisposable
    {
        readonly string _file, _data = Directory.CreateTempSubdirectory("machine-test-").FullName;
        readonly GameClient _client;
        long _shown;

        public Visit(LocalServer server, string file)
        {
            _file = file;
            _client = new GameClient(server, _data);
            Assert.True(_client.SignUp(), Now);
            // One event sets the shown balance and the other adds to it, so _shown follows what
            // the display is told, apart from the profile it is compared with.
            _client.Stage.Bus.Listen<long>(SlotControllerConstants.OnBlanceChangeForDisPlay, coins => _shown = coins);
            _client.Stage.Bus.Listen<long>(SlotControllerConstants.AddCoinsForDispay, coins => _shown += coins);

            var library = new MachineLibrary(Machines);
            var name = library.Describe(file).Name;
            // The scene has the same name for any machine, so the machine's data and name must be
            // in place before it loads.
            DataConfigManager.GetInstance().GetSlotMachineConfigByName(name)!.ParseDict(library.Open(file)!);
            SlotController.machineName = name;
            Scenes.Of(_client.Stage).Load("SlotMachine");
            Assert.True(_client.Until(() => SlotController.Current?.machineGameState != null), Now);
        }

        static MachineGameState State => SlotController.Current!.machineGameState!;

        /// <summary>
        /// Used in messages before the machine exists too, hence the null checks.
        /// </summary>
        string Now => $"{_file}, {SlotController.Current?.machineGameState?.totalSpinTime} spins: "
            + string.Join('\n', _client.Errors);

        public void Dispose()
        {
            _client.Dispose();
            Directory.Delete(_data, recursive: true);
        }

        /// <summary>A spin whose report may fail before it is taken.</summary>
        public void SpinOnce()
        {
            Assert.True(SlotController.Current!.DoSpin(), Now);
            Play(() => !State.spinning);
            // The spin may be over on screen while its report is still being repeated. Only an
            // empty outbox shows that the server has taken it.
            Assert.True(_client.Until(() => BalanceOutbox.Instance.Count == 0), Now);
            Agree(_shown);
        }

        void Agree(long coins)
        {
            if (coins != UserProfile.Instance.coin)
                Assert.Fail($"{coins} coins, not {UserProfile.Instance.coin}; {Now}");
        }

        /// <summary>Steps as fast as it goes, and taps what waits for a tap.</summary>
        void Play(Func<bool> condition)
        {
            var stage = _client.Stage;
            var open = 0;
            for (var start = stage.Clock.Time; !condition(); _client.Step())
            {
                // Counts the steps in a row with a dialog open. The first tap comes at step 119
                // and the next at 239, which gives a dialog time to appear and to close.
                open = DialogManager.Instance.Showing.Count == 0 ? 0 : open + 1;
                if (open % 120 == 119 && DialogManager.Instance.Showing[^1].Node.GetBelow<Button>(
                    hidden: false) is { } button)
                    Tap(button.Node);
                // Measured on the stage's clock, which runs with the steps, so a slow computer
                // doesn't fail here.
                if (stage.Clock.Time - start > 900) Assert.Fail("Nothing goes on. " + Now);
            }
        }

        /// <summary>Where the node is, whatever lies over it.</summary>
        void Tap(Node node)
        {
            var input = InputService.Of(_client.Stage);
            // The corner plus half the size is the node's centre, which is then turned into world
            // coordinates for the pointer.
            input.Move(node.ToWorld(node.Corner + node.Size / 2));
            input.Press();
            input.Release();
        }
    }
}
