/*
 * Buys two runs in a row and drives them by changing the stored coins on the server, then lets a
 * spin carry the new state to RepeatWinBuffItem. The first run goes by way of a bonus game and the
 * halfway mark to its reward. The second moves up in its place, expires during ten days away and
 * is settled by the dialog that tells of it, which must come only once.
 */
using Events.RepeatWin;
using Game.Account;
using Game.Data;
using Game.Shop;

namespace Events.Tests.Purchases;

/// <summary>Buys two runs: the first is finished, the second runs out while the player is away.</summary>
public sealed class RepeatWinStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["RepeatWin"] };

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Do("OpenRepeatWinActivityDialog");
        game.Enter();
        game.Click("RepeatWinPendantItem");
        game.Meet("RepeatWinRuleDialog");
        game.CloseDialogs();

        // Taken before the purchase; half of these coins is what the first run must pay.
        var bought = PaymentManager.GetInstance.getSku("Shop_99_99")!.finalCoins;
        foreach (var sku in new[] { "Shop_99_99", "Shop_1_99" })
        {
            game.Buy(sku);
            game.CloseDialogs();
        }
        // A bonus game counts as a spin does.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.spin,
            new Dict { ["bet"] = 1000L, ["triggerBonus"] = true });
        game.Settle();
        UserProfile.Instance.IncreaseBalance(1_000_000, AddCoinType.bonusgame);
        game.Settle();
        Assert.True(RepeatWinBuffItem.Current!.Progress > 0);
        // Puts the run at half its target on the server, where ordinary spins would take long to
        // get. The screen learns of it with a later spin, hence the wait for a progress of 0.5.
        game.Server.Setup.Change(game.Uid, static call =>
            call.Player.Part("RepeatWin")["currentCoins"] = (long)call.Player.Part("RepeatWin")["targetCoins"]! / 2);
        game.SpinUntil(() => RepeatWinBuffItem.Current!.Progress >= 0.5);
        game.FinishSpin();
        game.Picture("a run");
        game.Click("RepeatWinPendantItem");
        game.Meet<RepeatWinSpinDialog>();
        game.CloseDialogs();

        // With the target already reached, the next spin finishes the run and brings the reward.
        game.Server.Setup.Change(game.Uid,
            call => call.Player.Part("RepeatWin")["currentCoins"] = call.Player.Part("RepeatWin")["targetCoins"]);
        game.StartSpin();
        game.FinishSpin(() => game.Met.Contains("RepeatWinRewardDialog"));
        Assert.Equal(bought / 2, game.Collect("RepeatWinRewardDialog"));
        game.CloseDialogs();
        // The second run has taken the first one's place: there is still a current one, at zero
        // progress, and none waits behind it.
        Assert.Equal((0, 0, false), (RepeatWinBuffItem.Current!.Progress, RepeatWinBuffItem.Current.Waiting,
            RepeatWinBuffItem.Current.GetBuffStatus()));

        game.Restart(days: 10);
        game.Meet("RepeatWinTimesUpDialog");
        game.Collect("RepeatWinTimesUpDialog");
        game.CloseDialogs();
        // Forgets the dialog just collected, so that the check after the next start sees only a
        // repeated one.
        game.Met.Clear();
        game.Restart();
        game.CloseDialogs();
        Assert.DoesNotContain("RepeatWinTimesUpDialog", game.Met);
        Assert.Null(RepeatWinBuffItem.Current);
    }
}
