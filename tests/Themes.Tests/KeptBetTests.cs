using System.Text.RegularExpressions;
using Game.Account;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;

namespace Themes.Tests;

/// <summary>Every machine that keeps something for each bet, after one of these bets has gone.</summary>
public sealed class KeptBetTests
{
    // The Ultra Bet was between two steps of the ladder.
    const long Low = 1_000_000, Old = 1_500_000, High = 2_000_000;

    [Theory]
    [InlineData("DedodOrar")]
    [InlineData("DeravEvez")]
    [InlineData("DuvizerOzozuv")]
    [InlineData("RadizaVizor")]
    [InlineData("RazurEdero")]
    [InlineData("RerozovUdurazed")]
    [InlineData("RizirozOzorIredAzor")]
    [InlineData("RodAzuzeZaviz")]
    [InlineData("RoduzUduv")]
    [InlineData("Vuvir100I")]
    [InlineData("VizivaViravoz")]
    [InlineData("ZazevovEredir")]
    public void What_was_kept_goes_together_to_the_next_lower_bet_or_waits_for_one(string machine)
    {
        var store = new SlotStore();
        Play(Old);
        var kept = Of(store, Old);
        Assert.NotEmpty(kept);
        Outgrow(store);

        // What the next spin writes down is all that outlasts a kill.
        var game = Open(machine, store, High);
        game.Services.Store = new SlotStore();
        Outgrow(game.Services.Store);
        Save(game);
        Scout.Fill(store, ((SlotStore)game.Services.Store).Values);
        Assert.Equal(kept, Of(store, Low));
        Assert.NotEqual(kept, Of(store, Old));

        // All steps are in use: it waits, if the two can't become one.
        store = new SlotStore();
        foreach (var bet in (long[])[Low, High, Old]) Play(bet);
        Outgrow(store);
        var (low, old) = (Of(store, Low), Of(store, Old));
        Save(Open(machine, store, High));
        if (machine == "ZazevovEredir")
        {
            // Strips never end. The first cell of each has been played.
            Assert.Equal(old.Values.Single()[..^1] + Regex.Match(low.Values.Single(), ",.*"),
                Of(store, Low).Values.Single());
            Assert.Empty(Of(store, Old));
            return;
        }
        Assert.Equal(low, Of(store, Low));
        Assert.Equal(old, Of(store, Old));

        void Play(long bet)
        {
            // Some are empty again and again.
            var game = Open(machine, store, bet);
            game.Play(15);
            do
            {
                game.Play(1);
                Save(game);
            }
            while (!Of(store, bet).Values.Any(static record => Regex.IsMatch(record, "(^|[:,[])[1-9]")));
        }

        static void Outgrow(ISlotStore store) => store.SetStringEncrypt("UltraBets", $"[{Old}]");

        static void Save(MachineSimulator game)
        {
            using var use = game.Services.Use();
            game.SaveProgress();
        }
    }

    /// <summary>
    /// These draw something as soon as a bet is looked at. That stays, but is no gain, and gives way to one.
    /// </summary>
    [Theory]
    [InlineData("DedodOrar")]
    [InlineData("RazurEdero")]
    [InlineData("VizivaViravoz")]
    [InlineData("ZazevovEredir")]
    public void What_was_only_looked_at_gives_way(string machine) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 67, Coins = 2_100_000_000 }, game =>
        {
            game.Enter(machine);
            game.Click("BottomBar/BtnUltraBet");
            var ultra = UserProfile.Instance.currentBetNumber;
            game.Spin(6);
            Rise(123);
            LookAtAll();
            var (kept, steps) = (Stored(ultra), BetConfig.GetInstance().Open);
            Assert.NotEmpty(kept);

            // Nobody gets another card by a kill.
            var seen = steps.ConvertAll(Stored);
            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Equal(steps[0], UserProfile.Instance.currentBetNumber);
            Assert.Equal(seen, steps.ConvertAll(Stored));

            // The ladder catches up. Whoever comes again finds it once, whatever ended the game.
            Rise(124);
            LookAtAll();
            game.Restart(killed: true);
            game.CloseDialogs();
            LookAtAll();
            Assert.Equal(kept, Stored(BetConfig.GetInstance().Open.FindLast(step => step < ultra)));
            Assert.Single(BetConfig.GetInstance().Open, step => Stored(step).SequenceEqual(kept));

            void Rise(int level)
            {
                Enter("OrchardRiot");
                game.Server.Setup.Change(game.Uid, call =>
                    (call.Player.Level, call.Player.Exp) = (level, call.World.Levels.Exp(level) - 1));
                game.Spin();
            }

            void LookAtAll()
            {
                Enter(machine);
                while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            }

            void Enter(string name)
            {
                if (game.Scene != "Lobby") game.GoToLobby();
                game.Enter(name);
            }

            SortedDictionary<string, string> Stored(long bet)
            {
                var (store, all) = (SlotServices.Current.Store, new SlotStore());
                foreach (var key in new[] { $"{machine}Data", $"{machine}MachineData", $"{machine}MachineData{bet}" })
                    all.SetStringEncrypt(key, store.GetStringDecrypt(key));
                return Of(all, bet);
            }
        });

    static MachineSimulator Open(string machine, SlotStore store, long bet)
    {
        var services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1, High);
        (services.Store, services.Player.currentBetNumber) = (store, bet);
        return new MachineSimulator(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!, services);
    }

    // By key, and by the member that holds a map of bets.
    static SortedDictionary<string, string> Of(SlotStore store, long bet)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (key, value) in store.Values)
        {
            if (value is not string text || key == "UltraBets") continue;
            if (key.EndsWith($"{bet}", StringComparison.Ordinal)) found[key.Replace($"{bet}", "")] = text;
            else if (Json.ParseDict(text) is { } record) Add(key, record);
        }
        return found;

        void Add(string path, Dict record)
        {
            foreach (var (name, value) in record)
                if (name == $"{bet}") found[path] = Json.Write(value);
                else if (value is Dict inner) Add($"{path}/{name}", inner);
        }
    }
}
