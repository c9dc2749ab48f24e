/*
 * Checks the bingo card of ZodorUzora without a scene: what a bingo pays, what a free spin leaves
 * alone, what a booster marks and which balls a medal counts. Open prepares a card on which the
 * next ball completes the third bingo. The tests then spin a written grid, or put a ball into
 * awardProcess.ntlv and call CreateData themselves.
 */
using Game.Slots.Data;
using Themes.Cards;
using Support.Machines;

namespace Themes.Tests.Cards;

public sealed class ZodorUzoraTests
{
    const string Ball = "*,Ruby,*;*,Jade,*;*,AnyBall,*;*,Ruby,*;*,Jade,*";

    [Fact]
    public void A_bingo_pays_by_the_bets_on_its_card_and_the_pick_by_those_on_all_three_even_when_all_balls_are_used()
    {
        using var game = Open();
        game.Data.Spin(Ball);
        Assert.True(game.Data.IsBingo && game.Data.awardProcess.wb);
        // 9 spins at 100 on this card and 10 at 2000 on those before it; then this one, at 1000.
        Assert.InRange(game.Data.BingoWin, 20 * 190, 25 * 190);
        // The pick averages all three cards, (20,900 + 1000) / 20 = 1095, while this card alone
        // gives (900 + 1000) / 10 = 190.
        Assert.Equal(21_900 / 20, game.Data.BonusBet);
        Assert.Equal(0, game.Data.GetBonusGameWin() % game.Data.BonusBet);
        // The third bingo closes the round, so bingoTimes goes from 2 to 0 and not to 3.
        Assert.Equal((0, 6d), (game.Data.GetData().bingoTimes, game.Data.GetData().cardBonus));
    }

    [Fact]
    public void A_ball_in_a_free_spin_leaves_the_card_alone()
    {
        using var game = Open();
        game.Machine.State.AddFreeTimes(1);
        // The free spin has to be added first, as this start decides whether the spin is a free
        // one.
        game.Machine.State.ResetOnSpinStart(false);
        game.Data.awardProcess.ntlv["2"] = new() { ["1"] = game.Data.itemManager.getSymbolIndex("Ball7") };
        game.Data.CreateData();
        Assert.Equal((false, 2, 9),
            (game.Data.awardProcess.wb, game.Data.GetData().bingoTimes, game.Data.GetData().spinCount));
    }

    [Fact]
    public void A_booster_marks_no_number_under_the_star()
    {
        using var game = new Stored<ZodorUzoraMachineData>("zodor-uzora");
        for (var spin = 0; spin < 5000; spin++)
        {
            // Read before the draw, so that the check uses the card that the booster was drawn
            // for.
            var centre = game.Data.GetData().bingoCardMaps[ZodorUzoraBallPanel.middleNum];
            game.Data.CreateData();
            if (game.Data.IsBooster) Assert.DoesNotContain(centre, game.Data.GetData().bingoBoosterMaps);
        }
    }

    [Fact]
    public void A_medal_counts_every_ball_in_view_though_only_the_first_is_called()
    {
        using var game = new Stored<ZodorUzoraMachineData>("zodor-uzora");
        SlotServices.Current.Medals = new OpenMedal(new OpenMedal.Goal("CollectSymbol", "IsBingoStack", 1, 3));
        // A second ball on reel 0, besides the one of the grid on reel 2: both count, which gives
        // 2, and the left one is called.
        game.Data.awardProcess.ntlv["0"] = new() { ["1"] = game.Data.itemManager.getSymbolIndex("Ball7") };
        game.Data.Spin(Ball).CreateOneSpinMachineData();
        game.Data.AddOneSpinMachineData();
        Assert.Equal("""{"medal":{"3":2}}""", Game.Data.Json.Write(game.Data.GetOneSpinMachineData()));
        Assert.Equal(0, game.Data.Called?.Reel);
    }

    // Two bingos are had, every number is marked and every ball seen.
    static Stored<ZodorUzoraMachineData> Open()
    {
        var game = new Stored<ZodorUzoraMachineData>("zodor-uzora");
        var record = game.Data.GetData();
        (record.bingoTimes, record.cardBonus, record.spinCount, record.totalSpent) = (2, 20, 9, 900);
        (record.pick.spinCount, record.pick.totalSpent) = (19, 20_900);
        record.bingoMaps = record.bingoCardMaps.Index().ToDictionary(cell => $"{cell.Index}", cell => cell.Item);
        record.oldIndex = [.. Enumerable.Range(0, 45)];
        return game;
    }
}
