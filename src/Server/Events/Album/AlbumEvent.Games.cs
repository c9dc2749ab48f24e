/*
 * Settles two games of chance: a wheel paid with banked stars and spare cards, and draws that use
 * up LuckySpins. Each method first takes the payment from the AlbumState, then draws, gives packs
 * and other awards itself, and returns the coins as an Amount for its caller.
 */
using Server.Events.WinnerClub;

namespace Server.Events.Album;

/// <summary>The star wheel and the lucky spin. Both are drawn here; the client shows what the reply says.</summary>
public sealed partial class AlbumEvent
{
    /// <summary>
    /// A count from another day is ignored, not reset: with 3 DailyWheels and 2 turned, 1 is left
    /// today and 3 tomorrow.
    /// </summary>
    private int WheelsLeft(Call call, AlbumState state) =>
        Rules(call).DailyWheels - (Days.IsHad(call, state.WheelDay) ? state.WheelsTurned : 0);

    private Amount TurnWheel(Call call)
    {
        var (state, rules) = (Playing(call), Rules(call));
        var wheel = rules.Wheels.Find(wheel => wheel.StarCount == call.Number("starCount"));
        var left = WheelsLeft(call, state);
        if (wheel == null || left < 1 || wheel.ForMembers && !WinnerClubEvent.IsMember(call))
            throw new Refusal("This wheel is closed");

        // The request says how many banked stars to use; the clamp holds that between 0 and what
        // the bank has.
        var stars = (int)Math.Clamp(call.Number("HistoryBrixaCardStar"), 0, state.BankedStars);
        state.BankedStars -= stars;
        foreach (var entry in DictionaryUtil.GetListValue(call.Body, "cardList") ?? [])
        {
            var card = CardOf(state, entry, "name");
            // Of the last season, whose spares have become stars.
            if (state.Counts[card] == 0) throw new TimeIsUp();
            // Each entry takes one copy and one must stay, so a card listed twice needs three
            // copies.
            if (--state.Counts[card] < 1) throw new Refusal("Only spare cards can be traded");
            stars += rules.WorthOf(card);
        }
        if (stars < wheel.StarCount) throw new Refusal("Not enough stars");
        (state.WheelDay, state.WheelsTurned) = (TimeMark.DayStart(call.Now), rules.DailyWheels - left + 1);

        // The position is drawn along with the wedge, because the wheel's Reward entries refer to
        // it by Index.
        var (index, wedge) = Rewards.Draw(call, [.. wheel.WheelData.Cast<Dict>().Index()],
            static wedge => DictionaryUtil.GetDoubleByKey(wedge.Item, "Weight"));
        var coins = Awards.Coins(call, [Awards.Of("HCoins", DictionaryUtil.GetDoubleByKey(wedge, "Value"))]);
        Awards.Give(call, wheel.Reward.Where(award => DictionaryUtil.GetIntByKey(award as Dict, "Index") == index));
        call.Reply["StarWheel"] = new Dict { ["Index"] = (long)index, ["Coins"] = coins };
        return new(coins);
    }

    private Amount PlayLuckySpins(Call call)
    {
        var (state, symbols) = (Playing(call), Rules(call).Symbols);
        var times = Math.Max(1, call.Number("LuckySpinNum"));
        if (times > state.LuckySpins) throw new Refusal("No lucky spin left");
        state.LuckySpins -= (int)times;

        List<AlbumRules.LuckySymbol> line = [];
        long bonuses = 0, normal = 0, gold = 0, win = 0;
        for (var i = 0; i < times; i++)
        {
            line = [.. Enumerable.Range(0, 3).Select(_ => Rewards.Draw(call, symbols, static symbol => symbol.Weight))];
            // Three different symbols pay one bonus: no lucky spin is empty.
            win = line.CountBy(static symbol => symbol)
                .Max(static same => same.Value switch { 3 => same.Key.Three, 2 => same.Key.Pair, _ => 1 });
            // A win of 1,000 to 9,999 counts as one normal pack, a larger one as a gold pack, and
            // smaller ones add up for coins: wins of 3, 5,000 and 10,000 leave 3 bonuses, 1
            // normal, 1 gold.
            if (win > 9999) gold++;
            else if (win > 999) normal++;
            else bonuses += win;
        }
        var coins = Awards.Coins(call, [Awards.Of("HCoins", bonuses)]);
        Awards.Give(call, [Awards.Of("NormalCardPack3", normal), Awards.Of("GoldCardPack", gold)]);
        // Line shows the last spin alone, while Coins, Normal and Gold cover the whole batch.
        call.Reply["LuckySpin"] = new Dict
        {
            // A pair pays from the left.
            ["Line"] = Shape.Write(line.OrderByDescending(symbol => line.Count(other => other == symbol))
                .Select(symbol => symbols.IndexOf(symbol))),
            // Only a spin that runs on the reels counts in the tournament.
            ["Points"] = times == 1 ? win : 0,
            ["Coins"] = coins, ["Normal"] = normal, ["Gold"] = gold,
        };
        return new(coins);
    }
}
