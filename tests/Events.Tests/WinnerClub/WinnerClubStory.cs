/*
 * Plays the club's whole course in one game, from a guest's first look at the lounge to the end of
 * his membership. Play calls Join, PlayClubMachine and Boost in an order that matters: each leaves
 * the scene, the card and the open dialogs as the next step needs them. Changes on the server
 * shorten the long stretches, such as filling the bar, and the checks read the client's managers,
 * dialogs and balances.
 */
using Events.WinnerClub;
using Game.Account;
using Game.Data;
using Game.Slots.Data;
using Server.Events.WinnerClub;
using Server.Features;

namespace Events.Tests.WinnerClub;

/// <summary>
/// A guest fills the bar, plays a club machine with tasks and booster, and stays until the card runs out.
/// </summary>
public sealed class WinnerClubStory : StoryTest
{
    const string Lounge = "WinnerClubMainDialog/";

    protected override Seat Seat => Seat.Seasoned with { Level = 26, Events = ["WinnerClub", "WinnerBooster"] };

    protected override IEnumerable<Opening> Dialogs => [new("WinnerClubRuleDialog"), new("WinnerClubGuideDialog")];

    static WinnerClubManager Club => WinnerClubManager.Instance;

    protected override void Play(PlayedGame game)
    {
        game.Click("LobbyWinnerClubBtn");
        game.Meet<WinnerClubMainDialog>();
        game.Click(Lounge + "ContentPanel/List/Viewport/Content/" + Club.MachineList[0]);
        game.Click("ClubItemUI/Tasks");
        game.Wait(0.5);
        game.Picture("guest");
        // A guest's clicks on a machine and on the tasks open nothing: the lounge is still the
        // only dialog.
        Assert.IsType<WinnerClubMainDialog>(Assert.Single(game.Dialogs));
        game.Click(Lounge + "Ledge/EarnBtn");
        game.Meet<WinnerClubInfoDialog>();
        game.CloseDialogs();

        game.Click("Hourly/BtnCollect");
        game.Click("LuckyCoins/CollectPanel/BtnAccept");
        game.Wait(4);
        game.CloseDialogs();
        game.Until(() => game.Find("LobbyWinnerClubBtn/Points").Get<Game.UI.Tips.TipPanel>()!.open);
        Assert.True(UserProfile.Instance.winnerClubPoint > 0);

        Join(game);
        PlayClubMachine(game);
        Boost(game);

        // The next day brings coins, once, and fresh tasks.
        game.Restart(days: 1);
        Assert.Equal(0, Club.GetDoneTaskCount());
        game.CloseDialogs();
        Assert.Contains("WinnerClubCoinsDialog", game.Met);
        game.Restart();
        // Gives a second payment on the same day time to show up before its absence is checked.
        game.Wait(2);
        Assert.Empty(game.Dialogs.OfType<WinnerClubCoinsDialog>());
        game.Picture("lobby of a member");

        // A second card waits behind the first; a third is paid beside the reels.
        EnterClubMachine(game);
        // The first card still runs, so this one is kept in the membership's existBuffList, which
        // then holds two entries.
        Earn(game);
        Assert.Equal(2, DictionaryUtil.GetListValue(WinnerClubManager.Membership!.ExtraData, "existBuffList")!.Count);
        game.CloseDialogs();
        Earn(game);
        game.Until(() => game.Find("WinnerClubPanel/SlotTip").Get<Game.UI.Tips.TipPanel>()!.open);
        // Read while the tip is open and before the payment arrives; read any later, the balance
        // might already include the three bonuses awaited below.
        var coins = game.Coins;
        game.Wait(1);
        game.Picture("a card too many");
        game.Until(() => game.Coins == coins + 3 * UserProfile.Instance.timelyBonus);
        // Two cards of 3 days make 6, and one day went by with the restart above. That leaves 5,
        // so 5.1 days end just past the membership while the player is still in the club machine.
        game.Skip(days: 5.1);
        game.Until(() => game.Dialogs.OfType<WinnerClubTimeUpDialog>().Any());
        game.Meet<WinnerClubTimeUpDialog>();
        game.Click("WinnerClubTimeUpDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Scene == "Lobby");
        Assert.False(Club.IsWinnerClubMachine);
    }

    /// <summary>
    /// Puts the player ten points short of the card and makes the next spin his fiftieth, which
    /// Earn and Join rely on to bring the rest. The event must already have a state for this
    /// player.
    /// </summary>
    static void NearlyFill(PlayedGame game) => game.Server.Setup.Change(game.Uid, static call =>
    {
        call.Player.Record["winnerClubPoint"] = 4990L;
        FeatureTable.Get<WinnerClubEvent>().StateOf(call)!.Spins = 49;
    });

    static void Earn(PlayedGame game)
    {
        NearlyFill(game);
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.OfType<WinnerClubWelcomeDialog>().Any());
        // A welcome opens for the second card but not for the third, so there may be nothing to
        // close.
        if (game.Dialogs.Count > 0) game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnClose");
    }

    static void Join(PlayedGame game)
    {
        NearlyFill(game);
        game.Restart();
        game.Enter();
        game.Click("BtnMaxBet");
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.OfType<WinnerClubWelcomeDialog>().Any());
        game.Meet<WinnerClubWelcomeDialog>();
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        game.Meet<WinnerClubMainDialog>();
        // The card has used up the points, and the bar begins again from 0.
        Assert.Equal(0, UserProfile.Instance.winnerClubPoint);
    }

    static void PlayClubMachine(PlayedGame game)
    {
        // Join ends in an ordinary machine with the lounge open over it, so this is still the
        // ordinary maximum. It has to be read before the club machine is entered.
        var usual = BetConfig.GetInstance().GetMaxBetForCurrentLevel();
        EnterClubMachine(game);
        Assert.True(BetConfig.GetInstance().GetMaxBetForCurrentLevel() > usual);
        // Leaves the first task one spin short. That spin must end it without counting for the
        // second task, whose number is checked to be 0 below.
        game.Server.Setup.Change(game.Uid, static call =>
            new Server.Live.TaskList("WinnerClubTask").All(call)[0].Data["currentx"] = 19L);
        game.Spin();
        game.Picture("club machine");
        Assert.Equal(1, Club.GetDoneTaskCount());
        Assert.Equal(0, Club.GetTaskList()[1].curNum);
        Assert.True(BuffDataManager.Instance.CheckBuffExistByKey("DailyRewardBooster"));
        game.Click("SlotWinnerClubBtn");
        game.Meet<WinnerClubTaskDialog>();
        game.CloseDialogs();
    }

    static void Boost(PlayedGame game)
    {
        game.Click("WinnerBoosterPanel");
        game.Meet<WinnerBoosterDealDialog>();
        game.CloseDialogs();
        // One experience point short of the next level, so the spin levels up, and with the level
        // the booster's dialog comes.
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.OfType<WinnerBoosterMainDialog>().Any());
        game.Meet<WinnerBoosterMainDialog>();
        game.Click("WinnerBoosterMainDialog/ContentPanel/BtnAccept");
        game.Until(() => WinnerBoosterPanel.Booster.Buff != null);
        // Without extra coins gathered here, the check of the reward further down would pass even
        // if nothing were paid.
        game.SpinUntil(() => DictionaryUtil.GetLongByKey(WinnerBoosterPanel.Booster.Buff?.ExtraData, "extraCoins") > 0,
            15);
        game.Click("WinnerBoosterPanel");
        game.Wait(0.5);
        game.Picture("booster");
        // Both numbers are taken while the booster runs, since its buff may be gone after the
        // minute skipped next. The extra coins reach the balance only with the reward, so the sum
        // is expected after the dialog is accepted.
        var (coins, extra) = (game.Coins,
            DictionaryUtil.GetLongByKey(WinnerBoosterPanel.Booster.Buff!.ExtraData, "extraCoins"));
        game.Skip(TimeSpan.FromMinutes(1));
        game.Meet("WinnerBoosterRewardDialog");
        game.Click("WinnerBoosterRewardDialog/ContentPanel/BtnAccept");
        game.Settle();
        Assert.Equal(coins + extra, game.Coins);

        // The day's second booster flies in without a dialog.
        game.CloseDialogs();
        // The first booster's dialog is already on record and would make the check below fail.
        game.Met.Clear();
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.Spin();
        game.Until(() => WinnerBoosterPanel.Booster.Buff != null);
        Assert.DoesNotContain("WinnerBoosterMainDialog", game.Met);

        // A bought one adds its time, and its better share holds.
        game.CloseDialogs();
        WinnerBoosterPanel.OpenDeals();
        game.Pay("Deal2/BuyBtn");
        game.CloseDialogs();
        Assert.Equal("+50%", game.Text("WinnerBoosterPanel/UnLock/Text"));
        Assert.InRange(game.Number("WinnerBoosterPanel/UnLock/Slider/Text"), 330, 420);

        game.Click("BtnHome");
        game.Meet<WinnerClubMainDialog>();
        game.Click(Lounge + "Top/BtnClose");
        game.Until(() => game.Scene == "Lobby");
    }

    /// <summary>
    /// Works from the open lounge, as Join leaves it, or with no dialog open, as after a restart,
    /// when it opens the lounge itself. Any other open dialog would be taken for the lounge, so
    /// callers close those first.
    /// </summary>
    static void EnterClubMachine(PlayedGame game)
    {
        if (game.Dialogs.Count == 0) Club.OpenIndieGameMainPanelDialog();
        game.Click(Lounge + "ContentPanel/List/Viewport/Content/" + Club.MachineList[0]);
        game.Until(() => Club.IsWinnerClubMachine && game.Dialogs.Count == 0 && game.Shows("SlotWinnerClubBtn"));
    }
}
