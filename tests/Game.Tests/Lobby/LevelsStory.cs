/*
 * Plays one long session in which each part builds on the state left by the one before. ChooseBet
 * leaves the player inside SugarVolcano, Blast spins there from level 40 to 42, and
 * WinAtTheUltraBet needs the machine as well as the coins granted in between. The rest of Play
 * checks the level tip, the sale dialog and the unlock popup back in the lobby. Changing the order
 * breaks the later steps, as they don't set up a machine or level themselves.
 */
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Dialogs;
using Game.Lobby;
using Game.Slots.Data;
using Game.UI.Flights;
using Game.UI.Tips;

namespace Game.Tests.Lobby;

/// <summary>
/// A player chooses a jackpot's bet, rises with a level blast, opens a machine and grows rich enough for the Ultra Bet.
/// </summary>
public sealed class LevelsStory : StoryTest
{
    /// <summary>
    /// Stands in for reward videos: each placement is available, and showing one sends the reward
    /// message at once, so the test needn't wait for playback.
    /// </summary>
    sealed class Videos : IRewardVideos
    {
        public bool IsSatisfy(string placement) => true;
        public void Show(string placement, Node owner) =>
            Stage.Current.Bus.Send(LevelUpDialog.OnWatchOtherRewardAdMsg, new QMAction());
    }

    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 40, Coins = 20_000_000, Prepare = static (server, uid) => server.Setup.Give(uid, "LevelBlast", 60),
    };

    protected override void Play(PlayedGame game)
    {
        ChooseBet(game);
        Blast(game);

        // Checked before the coins are raised, so that the button clicked later is known to come
        // with the wealth.
        Assert.False(game.Shows("BtnUltraBet"));
        game.Server.Setup.SetCoins(game.Uid, 900_000_000_000);
        game.Spin();
        SlotEventPoint.OnBigWinClose();
        game.Until(() => game.Find("Tips/UltraBet").Get<TipPanel>()!.open);
        game.Wait(0.6);
        game.Picture("ultra bet");
        WinAtTheUltraBet(game);

        game.Skip(TimeSpan.FromMinutes(61));
        game.Click("TopBar/Left/Star/Bar");
        game.Until(() => game.Find("TopBar/LevelInfo").Get<LevelUpInfoTipPanel>()!.open);
        game.Wait(0.6);
        game.Picture("level tip");
        game.GoToLobby();
        game.Enter();
        game.GoToLobby();
        // The lobby is entered twice above, yet the sale may have been met just once in the whole
        // session.
        Assert.Single(game.Met, nameof(LevelBlastSaleDialog));

        var machine = DataConfigManager.GetInstance().GetSlotMachineConfigByName("OrchardRiot")!;
        PopupDialogManager.OpenAtOnce<MachineUnlockPopupDialog>(popup => popup.ChangeMachineInfo(machine));
        game.Wait(1);
        game.Picture("unlocked");
        game.Click("MachineUnlockPopupDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Scene != "Lobby" && !LoadingDialog.IsLoading);
    }

    static void WinAtTheUltraBet(PlayedGame game)
    {
        game.Click("BtnUltraBet");
        Assert.True(UltraBetManager.Instance.CheckSpinIsUseUltraBet());
        // Set by the server's answers, not by the display: a spin counts once its number is above
        // zero. The |= keeps an earlier win when later calls carry none.
        var won = false;
        game.Server.Setup.OnAnswered += (_, call) => won |= call.Text("reason") == "spin" && call.Number("number") > 0;
        game.SpinUntil(() => won, most: 25);
        game.FinishSpin();
    }

    static void ChooseBet(PlayedGame game)
    {
        // Three bets asked for with 5 come back in their order, followed by 20 and 100, so a value
        // may occur twice.
        Assert.Equal([10, 50, 100, 20, 100], CommonJackpotBetSelectDialog.Bets([10, 50, 100], 5));
        var machine = DataConfigManager.GetInstance().GetSlotMachineConfigByName("SugarVolcano")!;
        DialogManagerInstance.OpenCommonJackpotBetSelectDialog(null, null, machine);
        game.Meet<CommonJackpotBetSelectDialog>();
        var bet = game.Number("Bets/3/Bet");
        // Places that aren't shown are skipped; each bet on show must be a real step of the bet
        // table, or the machine couldn't take it over.
        Assert.All(Enumerable.Range(0, 4).Where(i => game.Shows($"Bets/{i}")), i =>
            Assert.Contains(BetConfig.GetInstance().baseBet, step => step.bet == game.Number($"Bets/{i}/Bet")));
        game.Click("Bets/3");
        game.Until(() => game.Scene != "Lobby" && !LoadingDialog.IsLoading);
        game.CloseDialogs();
        Assert.Equal(bet, game.Machine.currentBetNumber);
    }

    static void Blast(PlayedGame game)
    {
        game.Stage.SetService<IRewardVideos>(new Videos());
        // The player starts at level 40, so a requirement of 41 makes the next level-up the one
        // that unlocks this machine and opens the tip awaited below.
        DataConfigManager.GetInstance().GetSlotMachineConfigByName("CloverKettle")!.requiredLevel = 41;
        // The base for both sums below. With a plain award of 1,000 the dialog shows 30,000 and,
        // after the video, 31,000: the video adds one plain award and isn't multiplied by 30.
        var plain = GroupConfig.levelData.awardcoin;
        AlmostUp(game);
        game.StartSpin();
        game.Meet("LevelUpBlastDialog");
        Assert.Equal(("X30", 30 * plain), (game.Text("LevelBlastPanel/Text"), game.Number("ContentPanel/CoinsText")));
        game.Click("ContentPanel/BtnAds");
        Assert.Equal(31 * plain, game.Number("ContentPanel/CoinsText"));
        game.Click("ContentPanel/BtnAccept");
        game.Click("ContentPanel/BtnAccept");
        game.Until(() => game.Find("TopBar/UnlockMachine").Get<UnlockMachineTipsPanel>()!.open);
        game.Wait(0.6);
        game.Picture("machine unlocked");
        game.FinishSpin();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));

        AlmostUp(game);
        game.StartSpin();
        game.FinishSpin(() => game.Find("TopBar/LevelUp").Get<LevelUpPanel>()!.open);
        game.Wait(1.5);
        game.Picture("small note");
        Assert.Equal(42, UserProfile.Instance.lv);
        // The server has booked the award while the client still holds part of it back. With 1,000
        // booked and 200 held, the player must see 800 until the note closes.
        var (booked, held) = (game.Server.Setup.Read(game.Uid).Coins, ComingCoins.Current.HeldCoins);
        Assert.True(held > 0 && game.Coins == booked - held, "the note's coins are paid before it closes");
        game.FinishSpin();
        // The counter is compared only after the last coin has landed, since it may lag behind
        // while coins fly.
        game.Until(() => !FlyAnimation.UnderWay);
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));
    }

    /// <summary>
    /// Leaves the player one point short of the current level's threshold, so the next spin brings
    /// a level-up. The level is read at the time of the call, which lets Blast use it again at
    /// level 41.
    /// </summary>
    static void AlmostUp(PlayedGame game) =>
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
}
