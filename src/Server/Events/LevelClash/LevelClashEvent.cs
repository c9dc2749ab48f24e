/*
 * Runs one level-up goal per round and the coin-flip games that it pays. The player's state holds
 * the start of the round last set up and a queue of games, of which just the front one can be
 * picked from or collected. Renew compares that start with the calendar at sign-up and after a
 * spin, and swaps the goal when they differ. Deal queues a free game and a paid offer, for the
 * goal's payout or for a waiting event. OnStatus then picks or declines, OnPurchase makes an offer
 * playable, and Collect pays a finished game and removes it.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.LevelClash;

/// <summary>
/// Each round sets one goal of levels, whose prize is a game of coin flips. A game outlasts its round, and a goal that
/// was reached and never collected waits as an event.
/// </summary>
public sealed class LevelClashEvent() : Feature("LevelClash")
{
    private const string Granted = "CoinBrixaGame", GrantAction = "OpenCoinBrixaGameDialog";

    private readonly TaskList goal = new("LevelClash");

    [ModuleInitializer]
    internal static void Register()
    {
        var clash = new LevelClashEvent();
        FeatureTable.Add(clash);
        Tasks.Add(clash.goal);
        clash.goal.TellAsList();
        // The games are drawn when the goal pays, so their coins follow the player's level then,
        // not the level at which the round began.
        clash.goal.Pay = (call, _) => call.Reply["reward"] = clash.Deal(call);
        Claims.AddReward(Granted, clash.TakeGranted);
        Reasons.Set("levelClash", clash.Collect);
        // The purchase itself amounts to 0; what it buys is the paid game that OnPurchase opens.
        Purchases.SetAmount(clash.Key, static (_, _) => 0);
    }

    private Dict State(Call call) => call.Player.Part(Key);

    /// <summary>The first is played now; behind a free game waits the paid one.</summary>
    private List<object?> Games(Call call) =>
        DictionaryUtil.GetListValue(State(call), "games")
            ?? (List<object?>)(State(call)["games"] = new List<object?>());

    private static long Number(Dict game, string key) => DictionaryUtil.GetLongByKey(game, key);

    private static bool IsOffer(Dict game) => DictionaryUtil.GetBoolByKey(game, "Offer");

    public override void OnSignup(Call call)
    {
        // Renew goes first, so that the goal sent next belongs to the round that runs now.
        Renew(call);
        goal.Send(call);
        if (Games(call) is [Dict game, ..]) call.Reply[Key] = game;
    }

    /// <summary>To the goal; a prize that waits comes by itself.</summary>
    protected internal override bool Invites(Call call) =>
        goal.All(call).Exists(static task => task.Status == TaskState.Doing);

    /// <summary>After the tasks have counted: the level that opens the event isn't the first of its goal.</summary>
    public override void OnSpin(Call call, Spin spin) =>
        call.AtEnd(() => FeatureTable.Guarded(call, this, _ => Renew(call)));

    /// <summary>A pick; without one, the paid game is declined.</summary>
    public override void OnStatus(Call call)
    {
        var games = Games(call);
        // Only a list of exactly one whole number is a pick; a body of any other shape declines
        // the offer in front. A front game that is no offer stays.
        if (DictionaryUtil.GetListValue(call.Body, "data") is [long place]) Pick(call, place);
        else if (games is [Dict game, ..] && IsOffer(game)) games.RemoveAt(0);
        call.Reply[Key] = games;
    }

    public override void OnPurchase(Call call, Product product)
    {
        if (product.CoinType != Key) return;
        // The first offer is opened where it stands, so a free game before it is still played
        // first. If the offer was declined meanwhile, a new paid game joins the end, and the
        // payment still brings one.
        if (Games(call).OfType<Dict>().FirstOrDefault(IsOffer) is not { } game)
            Games(call).Add(game = Draw(call, true));
        game["Offer"] = false;
        // After a restart the client still has it for sale.
        call.Reply[Key] = Games(call);
    }

    private void Renew(Call call)
    {
        var round = ShopPromotions.IsOn(call, Key) ? call.World.Calendar.RoundOf(Key, call.Now) : null;
        if (!call.Player.State.ContainsKey(Key) && round == null) return;
        // No round counts as 0. Equal starts mean that the round is set up already, so repeated
        // calls change nothing, and the move from a round to none cleans up once.
        if (Number(State(call), "round") == (round?.Start ?? 0)) return;
        // The old goal has to be read before Clear: a reached one becomes an event that
        // TakeGranted trades for games, a begun one gets a closing message, and one without
        // progress goes silently.
        if (goal.All(call).Exists(static task => task.Status == TaskState.Reached))
            ServerEvents.Add(call, $"{Key}{call.NextNumber()}", new()
            {
                ["Result"] = GrantAction, ["TriggerPoint"] = "EnterApp,BackLobby",
                ["Para"] = new Dict { ["Source"] = Granted },
            });
        foreach (var task in goal.All(call).Where(static task => task.Status == TaskState.Doing && task["currentx"] > 0))
            Rewards.TellEnd(call, Key, Number(State(call), "round"), "LevelClashEndDialog", "The last dragon has flown "
                + $"off with its hoard. You had gained {task["currentx"]} of {task["targetx"]} levels.");
        goal.Clear(call);
        State(call)["round"] = round?.Start ?? 0;
        if (round == null) return;
        // The last row that the level reaches wins, so rows must ascend by "from": with rows from
        // 1, 50 and 100, level 70 takes the second. Last throws if no row fits.
        var levels = DictionaryUtil.GetListValue(call.World.Content.Events[Key].Rules, "goals")!.OfType<Dict>()
            .Last(row => Number(row, "from") <= call.Player.Level);
        goal.Add(call, new() { Type = "LevelUp", Count = Number(levels, "levels") }, round.Value.End);
    }

    private void TakeGranted(Call call)
    {
        var id = call.Text("EventID");
        // An unknown id yields null and is refused like an event of another kind. The event is
        // removed before the deal, so it brings games once.
        if (!Equals(ServerEvents.Find(call, id)?["Result"], GrantAction)) throw new Refusal("No game is waiting");
        call.Player.Part("events").Remove(id);
        (call.Reply["EventID"], call.Reply[Granted]) = (id, Deal(call));
    }

    /// <returns>The game to play now: one that was left unfinished comes first.</returns>
    private object? Deal(Call call)
    {
        var games = Games(call);
        // An unanswered offer in front gives way to the new pair. An unfinished game stays there
        // and is returned, with the new pair behind it.
        if (games is [Dict left, ..] && IsOffer(left)) games.RemoveAt(0);
        games.AddRange([Draw(call, false), Draw(call, true)]);
        return games[0];
    }

    private static Dict Draw(Call call, bool paid)
    {
        var (content, random) = (call.World.Content, call.World.Random);
        var config = content.Section("LevelClashNode");
        // What a multiple of 1 is worth: a level amount of 1,000 and a purchase multiple of 3 make
        // a row with multiple 2 worth 6,000. The factors fall back to 1.
        var unit = call.World.Levels.Amount(call.Player.Level, "hcoin") * (paid
            ? DictionaryUtil.GetLongValue(config, 1L, "LevelClashData", "purchasesMultiple")
            : DictionaryUtil.GetLongByKey(content.Section("LevelData"), "normalMultiple", 1));
        // Both factors are stored in the game, and Pick reads them there, so changed settings
        // don't touch a game already drawn.
        var (heads, tails) = (Number(config, paid ? "PayHead" : "Head"), Number(config, paid ? "PayTails" : "Tails"));
        return new()
        {
            ["CoinList"] = DictionaryUtil.GetListValue(config, "LevelClashData", "data")!.OfType<Dict>()
                .OrderBy(_ => random.NextDouble()).Select(row => (object?)(unit * Number(row, "multiple"))).ToList(),
            ["ClickList"] = new List<object?>(), ["Count"] = Number(config, "Count"), ["WinCoin"] = 0L, ["Side"] = true,
            ["HeadReward"] = heads, ["TailsReward"] = tails, ["Purchase"] = paid, ["Offer"] = paid,
        };
    }

    private void Pick(Call call, long place)
    {
        if (Games(call) is not [Dict game, ..] || IsOffer(game) || Number(game, "Count") < 1)
            throw new Refusal("No pick is left");
        var (coins, picked) = (DictionaryUtil.GetListValue(game, "CoinList")!,
            DictionaryUtil.GetListValue(game, "ClickList")!);
        if (place < 0 || place >= coins.Count || picked.Contains(place)) throw new Refusal("No such coin");
        var heads = call.World.Random.NextDouble() < 0.5;
        // The place only marks a coin as used; the value follows the order of picks. With coins
        // 300, 100, 200 and a HeadReward of 2, a first pick at place 2 that lands heads adds 300 ×
        // 2 = 600. The place must be added afterwards, since the number of earlier picks is the
        // index.
        game["WinCoin"] = Number(game, "WinCoin")
            + Utilities.CastValueLong(coins[picked.Count]) * Number(game, heads ? "HeadReward" : "TailsReward");
        (game["Side"], game["Count"]) = (heads, Number(game, "Count") - 1);
        picked.Add(place);
    }

    private Amount Collect(Call call)
    {
        var games = Games(call);
        call.Reply[Key] = games;
        // A game with picks left pays nothing and stays in front; a finished one is removed as it
        // pays, which brings the next game forward.
        if (games is not [Dict game, ..] || Number(game, "Count") > 0) return Amount.Nothing;
        games.RemoveAt(0);
        return new(Number(game, "WinCoin"));
    }
}
