/*
 * Plays three nights of the farm event in one go and checks the herd, the prize and the offer
 * after each kind of ending. Begin calls the saucer with a spin at the lowest bet that counts,
 * Attack moves the clock to an attack and watches it, and Collect accepts the prize and returns
 * what the server booked. Change sets the server's state where playing would take too long. The
 * nights build on each other, so the order matters: the first one's offer is compared with the
 * second one's.
 */
using Events.DefendFarm;
using Game.Account;
using Server.Events.DefendFarm;
using Server.Features;

namespace Events.Tests.DefendFarm;

/// <summary>
/// A night with one cow lost, a night with all of them lost, and one that ends while the player is away.
/// </summary>
public sealed class DefendFarmStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["DefendFarm"] };

    protected override IEnumerable<Opening> Dialogs => [new("DefendFarmRuleDialog"), new("DefendFarmActivityDialog")];

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    protected override void Play(PlayedGame game)
    {
        Begin(game);
        for (var page = 1; page <= 4; page++) game.Click("GuidePanel/BlackMask");
        game.Picture("the herd");
        // The full herd has six cows, so a sixth of the prize shown is what one cow is worth.
        var perCow = game.Number("AwardPanel/Coins/Text") / 6;
        game.CloseDialogs();

        // Three minutes bring the first attack. Nothing has been charged yet, so one cow goes and
        // five are left.
        Attack(game, 3, "a cow is taken");
        game.Click("BtnFail");
        game.Meet<DefendFarmMainDialog>();
        game.Wait(1);
        game.Picture("she leaves");
        game.Wait(2);
        Assert.Equal(5 * perCow, game.Number("AwardPanel/Coins/Text"));
        game.CloseDialogs();
        game.Until(Farm.IsCheckCowList);

        var gems = UserProfile.Instance.gems;
        game.Click("BtnWarn");
        game.Meet<DefendFarmWarnDialog>();
        game.Click("ContentPanel/BtnBooster");
        game.Meet("DefendFarmBoosterDialog");
        game.CloseDialogs();
        // The booster costs 20 gems and brings 60 spins.
        Assert.Equal((60, gems - 20), (Farm.mValidSpins, UserProfile.Instance.gems));
        game.SpinUntil(() => Farm.mDefendCount > 0, most: 25);
        game.Picture("charged");

        // More defences than the night has attacks left, so no further cow can be lost and the
        // prize stays at five cows.
        Change(game, static state => state.Defences = 11);
        Attack(game, 30, "beaten off");
        game.Meet<DefendFarmMainDialog>();
        game.Picture("saved");
        game.Click("SuccessPanel/BlackMask");
        Assert.Equal(5 * perCow, Collect(game));
        game.Meet<DefendFarmRechargeDialog>();
        game.Wait(2.5);
        var (coins, offered) = (game.Coins, game.Number("CoinsPanel/CoinsText"));
        game.Pay("DefendFarmRechargeDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        // The server must have added exactly the coins that the offer named.
        Assert.Equal(coins + offered, game.Server.Setup.Read(game.Uid).Coins);
        game.Spin();
        Assert.False(Farm.IsDefending || game.Shows("DefendFarmPendantItem"));

        game.GoToLobby();
        game.Skip(days: 1);
        game.CloseDialogs();
        Begin(game);
        game.CloseDialogs();
        // An attack comes every three minutes: 18 minutes make six, and without defences that is
        // the whole herd.
        Attack(game, 18, "the last cow");
        game.Meet<DefendFarmMainDialog>();
        game.Picture("all lost");
        game.Click("FailPanel/BlackMask");
        game.Click("FailPanel/BlackMask");
        game.Meet<DefendFarmRechargeDialog>();
        // The offer after the first night, with five cows saved, is about 2.35 times the one after
        // a night with none.
        Assert.InRange(offered / (double)game.Number("CoinsPanel/CoinsText"), 2.3, 2.4);

        game.Restart(days: 1);
        Begin(game);
        // Worked out anew, because the prize may differ from the first night's.
        perCow = Farm.mRewardCoins / 6;
        Change(game, static state => state.Defences = 6);
        game.Restart(days: 40);
        // Half an hour holds ten attacks. Six are beaten off, four cows are lost and two are paid,
        // even 40 days later.
        Assert.Equal(2 * perCow, Collect(game));
    }

    /// <summary>
    /// Needs a night that has begun, as it counts on the state being there.
    /// </summary>
    static void Change(PlayedGame game, Action<DefendFarmState> change) =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<DefendFarmEvent>().StateOf(call)!));

    /// <summary>
    /// Leaves the farm's main dialog open; callers go through its guide or close it themselves.
    /// </summary>
    internal static void Begin(PlayedGame game)
    {
        game.Enter();
        UserProfile.Instance.currentBetNumber = Farm.GetDefendFarmMinBet();
        Game.Slots.Runtime.SlotController.Current!.SetCurrentBetNumber();
        game.StartSpin();
        game.Meet<DefendFarmMainDialog>();
    }

    static void Attack(PlayedGame game, int minutes, string title)
    {
        game.Skip(TimeSpan.FromMinutes(minutes));
        game.Until(() => game.Dialogs.OfType<DefendFarmAlienDialog>().Any());
        game.Wait(0.5);
        game.Picture(title);
        // Waits for the attack to leave the screen, so the caller can go on with what follows it.
        game.Until(() => !game.Dialogs.OfType<DefendFarmAlienDialog>().Any());
    }

    /// <summary>
    /// Returns the difference on the server, which may not be what the dialog showed.
    /// </summary>
    static long Collect(PlayedGame game)
    {
        game.Meet<DefendFarmSettlementDialog>();
        var coins = game.Server.Setup.Read(game.Uid).Coins;
        game.Click("DefendFarmSettlementDialog/ContentPanel/BtnAccept");
        game.Wait(1);
        return game.Server.Setup.Read(game.Uid).Coins - coins;
    }
}
