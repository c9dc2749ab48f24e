using Engine.Objects;
using Engine.Screens;
using Game.Actions;
using Game.Data;
using Game.Dialogs;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI.Displays;
using Support.Sounds;

namespace Game.Tests.Slots.Panels;

/// <summary>One win of each tier, as a player sees and hears it.</summary>
public sealed class BigWinsStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Ear = new Ear() };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        var counters = game.Stage.Root.Add("Counters").Add(new Counters());
        game.SpinFor(1, 3);
        game.SpinFor(0.4f, 2);
        foreach (var (least, most) in ((float, float)[])[(5, 9.9f), (10, 19.9f), (20, 49), (50, 99), (100, 500)])
            game.SpinFor(least, most);
        var (balance, ear) = (new Balance(), game.Ear!);
        balance.Add(Name, ear);
        Assert.Equal([], balance.Faults());

        // From Mega upwards the dialog hides the reels: until then they show what has won.
        var mega = ear.Sounds.Find(sound => sound.Name == "MegaWin")!;
        var count = ear.Sounds.Find(sound => sound.Name == "RollUp2" && sound.From > mega.From)!;
        Assert.InRange(count.From - mega.From, 1.2, 1.4);

        // All three tell the same story, once.
        Assert.Equal([], counters.Apart);
        Assert.True(counters.Compared > 5 * 3.84 * 60);

        // A tap on AUTO ends automatic spins, as does one on the reels while they are seen; no spin begins there.
        foreach (var (place, at) in ((string, double)[])[("BottomBar/BtnSpin", 0.3), ("BottomBar/BtnSpin", 3),
            ("ReelTap", 0.3)])
        {
            Assert.True(game.Reaches(game.Find("BottomBar/BtnSpin")));
            game.Input.Press();
            game.Wait(1.1);
            game.Input.Release();
            Assert.True(game.Machine.autoRun);
            var action = new QMAction(new Dict { [SlotControllerConstants.bigWinCoin_Key] = 5_000L }, null);
            IDialogOpener.Current.Open(new("MegaWinDialog", action)
            {
                Init = static dialog => ((BigWinDialog)dialog).SetCoinsNumber(null),
            });
            game.Wait(at);
            Assert.False(game.Reaches(game.Find(place)));
            game.Input.Press();
            game.Input.Release();
            Assert.False(game.Machine.autoRun);
            game.CloseDialogs();
            game.FinishSpin();
        }
    }

    /// <summary>In each frame of a big win's dialog, WIN and the balance have grown by what it has counted.</summary>
    sealed class Counters : Component
    {
        long _before, _last;

        public List<string> Apart { get; } = [];
        public int Compared { get; private set; }

        protected override void LateUpdate()
        {
            if (Scenes.Of(Stage).Current is not { Name: "OrchardRiot" } machine) return;
            var (win, balance) = (Shown<WinText>(machine), Shown<BalanceText>(machine));
            if (DialogManager.Instance.Showing is not [.., BigWinDialog dialog])
            {
                if (_last > 0 && (win, balance) != (_last, _before + _last))
                    Apart.Add($"after {_last}: {win}, {balance}");
                (_before, _last) = (balance, 0);
                return;
            }
            var counted = Shown<IncreaseText>(dialog.Node);
            if (counted > 0 && win != counted || balance != _before + counted)
                Apart.Add($"{counted}: {win}, {balance - _before}");
            _last = counted;
            Compared++;
        }

        static long Shown<T>(Node top) where T : Component =>
            top.GetBelow<T>()!.Get<IncreaseText>()!.display;
    }
}
