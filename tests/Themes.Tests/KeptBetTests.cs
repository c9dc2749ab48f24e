using System.Text.RegularExpressions;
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

        // All steps are in use: it waits.
        store = new SlotStore();
        foreach (var bet in (long[])[Low, High, Old]) Play(bet);
        Outgrow(store);
        var (low, old) = (Of(store, Low), Of(store, Old));
        Save(Open(machine, store, High));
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
