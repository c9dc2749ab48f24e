/*
 * Plays several win promotions side by side and checks the sum they pay in the end. Packs are
 * bought until SuperWinner has both lost and won, then wins are reported partly on the server
 * through Win and partly by the client through UserProfile. After 20 days the gathered shares are
 * paid, and a further restart would reveal a second payment.
 */
using Game.Account;
using Game.Data;
using Server.Economy;
using Server.Features;

namespace Events.Tests.WinPromotions;

/// <summary>One purchase starts every promotion; each gathers its own share of three wins and pays it once.</summary>
public sealed class WinPromotionsStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 28, Events = ["WinAgain", "MegaWinner", "JackpotWins", "UltimateWinner", "SuperWinner"],
    };

    protected override IEnumerable<Opening> Dialogs => [new("SuperWinnerDialog", "OpenSuperWinnerDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        foreach (var (pendant, offer) in new[]
        {
            ("WinAgainPanel", "WinAgainActivityDialog"), ("MegaWinner", "MegaWinnerDialog"),
            ("JackpotWinPanel", "JackpotWinSaleDialog"), ("UltimateWinnerSlotRightPendant", "UltimateWinnerSaleDialog"),
        })
        {
            game.Find(pendant).Get<Engine.Controls.Button>()!.Clicked.Raise();
            game.Meet(offer);
            game.CloseDialogs();
        }
        var packs = 0;
        // The number of packs depends on the draws, and it is kept because WinAgain pays for each
        // of them in the sum below.
        for (; packs < 12 && !(Met("SuperWinnerFailDialog") && Met("SuperWinnerSuccessDialog")); packs++)
        {
            game.Buy("Shop_9_99");
            game.CloseDialogs();
        }
        Assert.True(Met("SuperWinnerFailDialog") && Met("SuperWinnerSuccessDialog"));

        Win(game, 40_000, new() { ["isBigwin"] = true });
        Win(game, 100_000, new() { ["isMegawin"] = true });
        Win(game, 900_000, new() { ["JackpotID"] = new List<object?> { 0L }, ["jackpotCoins"] = 50_000L });
        // The spin itself pays nothing but announces two more bonuses, which are the two bonus
        // game payments that follow.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.spin,
            new Dict { ["themeName"] = "DedodOrar", ["bet"] = 1000L, ["moreBonuses"] = 2L });
        game.Settle();
        UserProfile.Instance.IncreaseBalance(7000, AddCoinType.bonusgame,
            new Dict { ["themeName"] = "DedodOrar", ["bet"] = 1000L, ["JackpotID"] = new List<int> { 0 },
                ["jackpotCoins"] = 9000L });
        UserProfile.Instance.IncreaseBalance(200_000, AddCoinType.bonusgame,
            new Dict { ["themeName"] = "DedodOrar", ["bet"] = 1000L, ["isMegawin"] = true });
        // Some machines pay a jackpot apart from any bonus game.
        UserProfile.Instance.IncreaseBalance(400_000, AddCoinType.JackpotWin, new Dict
        {
            ["themeName"] = "DedodOrar", ["bet"] = 1000L, ["JackpotID"] = new List<int> { 0 }, ["isMegawin"] = true,
            ["jackpotCoins"] = 400_000L,
        });
        game.Restart();
        game.Enter();
        game.Picture("pendants");

        // Read before the days pass, so that the difference at the end is what the promotions have
        // paid.
        var coins = game.Coins;
        game.Restart(days: 20);
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        // The jackpot of 9000 counts as 7000, the coins that were paid with it. Ultimate is a
        // tenth of the wins of 40,000 and 200,000. With two packs the sum is 1,800,000 + 600,000 +
        // 457,000 + 24,000 = 2,881,000.
        const long again = 900_000, mega = 600_000, jackpot = 50_000 + 7000 + 400_000, ultimate = 4_000 + 20_000;
        Assert.Equal(coins + packs * again + mega + jackpot + ultimate, game.Coins);

        bool Met(string dialog) => game.Met.Contains(dialog);
    }

    /// <summary>
    /// Hands a win straight to the gathering buffs, without playing a spin. The report must be in
    /// the body first, because the tier is worked out from the call.
    /// </summary>
    static void Win(PlayedGame game, long coins, Dict report) => game.Server.Setup.Change(game.Uid, call =>
    {
        foreach (var (key, value) in report) call.Body[key] = value;
        foreach (var buff in FeatureTable.All.OfType<Server.Events.WinPromotions.GatheringBuff>())
            buff.OnSpin(call, new Spin("OrchardRiot", 1000, 1000, coins) { Tier = Spin.TierOf(call) });
    });
}
