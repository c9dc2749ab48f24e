using System.Runtime.CompilerServices;
using Server.Players;

namespace Server.Requests;

/// <summary>
/// "hr": every change of coins and gems, each with its reason. The client has changed its own balance already; the
/// player record in the reply is what holds.
/// </summary>
internal static class BalanceUpdate
{
    [ModuleInitializer]
    internal static void Register() => Routes.Add("hr", Handle);

    private static void Handle(Call call)
    {
        var reason = call.Text("reason");
        if (!Fits("number") || !Fits("gems")) throw new Refusal("Bad amount");
        // A gift that was shown before midnight is that day's; the new one begins behind it.
        if (reason is not ("daily" or "gameNewsCollect" or "WelcomeHome")) Days.Begin(call);
        if (reason == "spin")
        {
            var level = call.Player.Level;
            var spin = Spins.Book(call) with { LevelUps = call.Player.Level - level };
            call.Known = spin.Win - spin.Cost;
            Bets.Note(call, spin);
            // A shared jackpot is a part of the win that only the server knows.
            var whole = spin with { Win = spin.Win + Jackpots.SharedWin(call) };
            FeatureTable.Each(call, feature => feature.OnSpin(call, whole));
        }
        else
        {
            Reasons.Book(call, reason);
            // The game has notes of its own about purchases.
            call.Known = reason == "buy" ? call.Gain : call.Number("number");
            if (reason == nameof(AddCoinType.playedOut)) PlayedOut.Count(call);
            FeatureTable.Each(call, feature => feature.OnDeal(call, reason));
            Days.Begin(call);
        }
        if (reason != "spin" || call.Flag("freeRun")) call.World.Jackpots.NoteWon(call);
        call.SendPlayer();

        bool Fits(string amount) => call.Number(amount) is >= -PlayerState.MostAtOnce and <= PlayerState.MostAtOnce;
    }
}
