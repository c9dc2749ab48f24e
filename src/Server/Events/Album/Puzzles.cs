/*
 * Keeps a count of pieces for each kind of wild card in the player's own data, apart from any
 * season. Awards add to it through Add, and Exchange takes pieces through the same method before
 * it offers the finished cards.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Album;

/// <summary>Pieces of which a hundred make a wild card. They outlast the seasons.</summary>
public sealed class Puzzles() : Feature("Puzzles")
{
    private const int Pieces = 100;

    internal static string[] WildCards => ["OrdinaryWildCard", "GoldWildCard", "LuckyWildCard", "SuperWildCard"];

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new Puzzles());
        Routes.Add("exchangePuzzles", Exchange);
        foreach (var kind in WildCards) Awards.Add(kind + "Puzzles", (call, count, _) => Add(call, kind, (long)count));
    }

    public override void OnSignup(Call call) => Send(call);

    private static void Send(Call call) => call.Reply["Puzzles"] = Json.Write(call.Player.Part("puzzles"));

    private static void Add(Call call, string kind, long count)
    {
        var held = call.Player.Part("puzzles");
        // A negative count takes pieces. The check comes before the write: with 250 held, an
        // exchange for 2 cards leaves 50, and one for 3 is refused with the 250 untouched.
        var sum = DictionaryUtil.GetLongByKey(held, kind + "Puzzles") + count;
        held[kind + "Puzzles"] = sum >= 0 ? sum : throw new Refusal("Not enough pieces");
        Send(call);
    }

    private static void Exchange(Call call)
    {
        var (kind, count) = (call.Text("Type"), call.Number("Count"));
        // The lower bound keeps a negative count from adding pieces, the upper one keeps the
        // product with Pieces within a long.
        if (!WildCards.Contains(kind) || count is < 1 or > int.MaxValue) throw new Refusal("Nothing to combine");
        Add(call, kind, -count * Pieces);
        Rewards.Offer(call, $"puzzle-{call.NextNumber()}", "OpenPuzzlesExchangeSuccessDialog", "EnterApp",
            [Awards.Of(kind, count)]);
    }
}
