using Game.Data;
using Game.Slots.Data;
using Server;
using Server.Economy;
using Server.Live;
using Server.Requests;
using Support.Machines;

namespace Events.Tests.WinPromotions;

/// <summary>What was still to be played when the game ended counts everywhere as if it had been played.</summary>
public sealed class PlayedOutTests
{
    const long Unreachable = 1_000_000_000_000;

    static readonly string[] Promotions =
        ["MegaWinner", "WinAgain", "WinnerBooster", "RepeatWin", "JackpotWins"];

    static readonly TaskList Missions = Made();

    [Theory]
    [InlineData("OrchardRiot", "free spins")]
    [InlineData("DudiviRizud", "respins")]
    [InlineData("RiruzuzizOrad", "cash shot in respins")] // shown as one win
    [InlineData("RuraZadava", "strewn wilds")] // the same, with a small machine
    [InlineData("DidiruRozud", "free spins")] // with respins
    [InlineData("Vuvir100I", "held wilds")]
    [InlineData("ZadiDoderoviRorediz", "bonus")]
    [InlineData("ZivizIzidava", "bonus")] // in free spins
    public void Wins_count_the_same_wherever_the_game_is_killed(string machine, string feature) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Events = ["MegaWinner", "WinAgain", "WinnerBooster", "RepeatWin", "JackpotWins", "Tournament",
                "Trophy", "TopWinner", "Leagues", "Medals"],
        }, game =>
        {
            game.Enter(machine);
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            var take = scout.Takes().Find(take => take.Title.Split(", ").Contains(feature))!;
            game.GoToLobby();
            Dict before = [];
            game.Server.Setup.Change(game.Uid, call => before = Prepare(call));
            var (length, frames) = (int.MaxValue, 0);
            var played = Play(1);
            length = frames;
            Assert.Equal(played, Play(0.3));
            Assert.Equal(played, Play(0.7));

            string Play(double moment)
            {
                game.Server.Setup.Change(game.Uid, call =>
                {
                    foreach (var (part, value) in before.Copy()) call.Player.State[part] = value;
                });
                Scout.Fill(SlotServices.Current.Store, take.Stored);
                game.Enter(machine);
                var chance = new Chance(SlotServices.Current);
                foreach (var spin in take.Spins)
                {
                    SlotServices.Current.GroupConfig?.Remove("Rtp");
                    game.Pick = spin == take.Spins[^1] ? 0 : spin % 12;
                    chance.Begin(spin);
                    game.StartSpin();
                    frames = 0;
                    game.FinishSpin(() => ++frames > length * moment && spin == take.Spins[^1]);
                }
                game.Restart(killed: true);
                game.Settle();
                var counted = Counted(game.Server.Setup.Read(game.Uid).State, machine);
                game.CloseDialogs();
                return counted;
            }
        });

    static TaskList Made()
    {
        var list = new TaskList("PlayedOutMissions");
        Tasks.Add(list);
        return list;
    }

    /// <returns>All that wins are counted in.</returns>
    static Dict Prepare(Call call)
    {
        Awards.Give(call, [.. Promotions.Select(static kind => new Dict
        {
            ["Type"] = kind, ["Count"] = 36_000L, ["ExtraData"] = new Dict { ["Multipler"] = 0.5, ["Value"] = 100.0 },
        })]);
        foreach (var kind in (string[])["Win", "WinTime", "BigWin", "MegaWin", "CollectSymbol", "PlayFeature",
            "WinInFeature"])
            Missions.Add(call, new() { Type = kind, Count = Unreachable }, call.Now + TimeMark.Day);
        var state = call.Player.State;
        DictionaryUtil.GetDictionaryValue(state, "TopWinner", "State")!["Difficulty"] = 1L;
        return new Dict(state.Where(static part => part.Value is Dict && part.Key is not ("player" or "group"))).Copy();
    }

    static string Counted(Dict state, string machine)
    {
        var figures = new List<object?>
        {
            Of("MegaWinner", "CashCoins"), Of("WinAgain", "extraCoins"), Of("WinnerBooster", "extraCoins"),
            Of("JackpotWins", "coins"), Of("RepeatWin", "currentCoins"), Of("Tournament", "State", "Points"),
            Of("TopWinner", "State", "Points"), Of("BrixaLeagues", "State", "Points"),
            Of("Medal", "State", "Machines", machine, "Current"),
        };
        figures.AddRange((DictionaryUtil.GetListValue(state, "Trophy", "State", "Best", machine) ?? [])
            .Select(static win => DictionaryUtil.GetObject((Dict)win!, "Coins")));
        figures.AddRange(DictionaryUtil.GetDictionaryValue(state, "tasks", Missions.Name)!.Values
            .Select(static task => DictionaryUtil.GetObject((Dict)task!, "currentx")));
        return string.Join(' ', figures);

        object? Of(params string[] path) => DictionaryUtil.GetObject(state, path) ?? 0;
    }
}
