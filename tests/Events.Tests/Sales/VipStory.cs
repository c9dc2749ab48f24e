/*
 * Follows one player of level 29 through the VIP booster and the kick-off, comparing booked points
 * with those shown and the tips with the boosts that run. Play goes from a purchase and its
 * greeting to the lobby's banner and VIP window, then into a machine for the booster dialog and a
 * level-up, and ends with two level boosts in turn. Points reads the server afresh at each call,
 * so differences are taken around single steps.
 */
using Game.Core;
using Game.Lobby;
using Game.Shop.Vip;

namespace Events.Tests.Sales;

/// <summary>A VIP under the booster gets the points that he is shown; the tips on the level tell what runs.</summary>
public sealed class VipStory : StoryTest
{
    protected override Seat Seat =>
        Seat.Newcomer with { Level = 29, Coins = 5_000_000_000, Events = ["VIPBooster", "KickOffVIPPoint"] };

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Buy("Shop_49_99");
        game.Meet("VipLevelUpDialog");
        Assert.Equal(("GOLD", "X4"), (game.Text("ContentPanel/Level"), game.Text("Perks/VipPoints/Text")));
        game.CloseDialogs();
        var banners = game.Stage.Root.GetBelow<CarouselAdUnitItem>()!;
        // The carousel moves on by itself, so the picture waits for the booster's banner.
        game.Until(() => banners.Current!.CarouselAdKey == "VIPBoosterAd");
        game.Wait(1);
        game.Picture("banner");
        game.Click("TopBar/Left/BtnVip");
        game.Meet("KickOffVIPPointRuleDialog");
        game.Click("KickOffVIPPointRuleDialog/ContentPanel/BtnOK");
        game.Click("ExpPanel/BtnInfo");
        game.Wait(1.5);
        Assert.EndsWith("enjoy Platinum", game.Text("VIPBoosterTimePanel/time"));
        game.Picture("lent level and kick-off");
        game.CloseDialogs();

        // An award's points, and those of a level.
        var before = Points();
        game.Server.Setup.Give(game.Uid, "VipPoint", 25);
        // The award names 25 points, but the current multiple applies to it: at X4, for example,
        // 100 would be booked.
        Assert.Equal(25 * VipConfig.GetInstance().GetCurrentVIPPointMultiple(), Points() - before);
        game.Enter(closeDialogs: false);
        // Free spins that go on at once are played first.
        game.Machine.IsInFreeSpin = true;
        // The booster dialog is due on entry but must hold back while free spins run; it comes
        // once the flag is off.
        game.Wait(1.5);
        Assert.Empty(game.Dialogs);
        game.Machine.IsInFreeSpin = false;
        game.Meet("VIPBoosterDialog");
        game.CloseDialogs();
        before = Points();
        // One point of experience short of the next level, so the next spin brings LevelUpDialog.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(29) - 1);
        game.StartSpin();
        game.Meet("LevelUpDialog");
        var tip = game.Stage.Root.GetBelow<BoostMeTipsPanel>()!;
        // The tip must stay shut under the level-up dialog and open by itself after that is
        // closed.
        Assert.False(tip.open);
        game.CloseDialogs();
        game.Until(() => tip.open);
        game.Settle();
        // LevelGifts.VipPoints is text, so the booked difference is formatted the same way,
        // independent of the machine's culture.
        Assert.Equal(LevelGifts.VipPoints, FormattableString.Invariant($"{Points() - before}"));

        // Level 30 would pay thirty times with a level blast.
        game.GoToLobby();
        game.Enter();
        // This is the second entry into a machine, and the booster dialog must still have been met
        // just once.
        Assert.Single(game.Met, "VIPBoosterDialog");
        game.Until(() => game.Text("BoostMeTip/Factor").StartsWith("X30", StringComparison.Ordinal));
        game.Wait(0.5);
        game.Picture("boost me");
        game.Click("BoostMeTip/BoostBtn");
        game.Meet("ShopDialog");
        game.CloseDialogs();
        game.GoToLobby();
        game.Server.Setup.Change(game.Uid, static call => Server.Economy.Awards.Give(call,
            [Game.Data.Json.Parse("""{"Type":"LevelUpFaster","Count":60,"ExtraData":{"Multiplier":1.1}}""")]));
        game.Restart();
        game.CloseDialogs();
        game.Click("TopBar/Left/Star");
        game.Wait(1);
        // The multiplier 1.1 of the award is shown as the part above one: 10%.
        Assert.Equal("LEVEL UP 10% FASTER!", game.Text("LevelUpFaster/Label2"));
        game.Picture("faster levels");
        game.Click("TopBar/Left/Star");
        game.Buy("BoosterBundle_4_99");
        game.CloseDialogs();
        game.Click("TopBar/Left/Star");
        game.Wait(1);
        Assert.Equal(30 * GroupConfig.levelData.awardcoin, game.Number("LevelBlast/NowCoins"));
        // While the level blast runs, its own panel takes the place of both others.
        Assert.False(game.Shows("BuffPanel/NormalPanel") || game.Shows("BuffPanel/BoosterMe"));
        game.Picture("level blast");

        long Points() => game.Server.Setup.Read(game.Uid).VipPoints;
    }
}
