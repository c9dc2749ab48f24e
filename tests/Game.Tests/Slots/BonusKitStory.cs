/*
 * Plays the common bonus games in real machines and compares the coins shown with the coins paid.
 * Play enters three machines and runs the steps in order. Win puts a bonus game into the current
 * machine, forces one spin that triggers it and returns the balance after the bet; Pick and Offer
 * then click through the game and expect that balance plus the sum shown. Choice checks the free
 * spins it awards instead, OtherDialogs opens dialogs directly, and SharedJackpots follows the
 * locks as the bet changes.
 */
using Game.Account;
using Game.Data;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Kit;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI;

namespace Game.Tests.Slots;

/// <summary>A plain machine is given each of the common bonus games in turn: what they show is paid, once.</summary>
public sealed class BonusKitStory : StoryTest
{
    /// <summary>
    /// Every offer adds place 7 to its own place, so with Credits(7) = 160 the three are worth 180,
    /// 200 and 220 credits. The board shows them as coins.
    /// </summary>
    sealed class Offers : OfferBoardGame
    {
        protected override int OfferCount => 3;
        protected override Offer GetOffer(int index) => new([index, 7], Data.BonusCoins(Credits(index) + Credits(7)));
        protected override string TextOf(int place) => Utilities.AbbreviateNumber(Data.BonusCoins(Credits(place)));

        protected override void OnTaken(int index)
        {
            // The award is set in credits, not coins, from the same sum as in GetOffer; if the two
            // differed, the payment would not match the total on the board.
            GetBonusGameAward()!.v = Credits(index) + Credits(7);
            ShowBonusCashDialog();
        }

        static int Credits(int place) => 20 * (place + 1);
    }

    protected override void Play(PlayedGame game)
    {
        game.Enter("FantailGala");
        Pick(game);
        game.Enter("OrchardRiot");
        Offer(game);
        Choice(game);
        OtherDialogs(game);
        game.Enter("SugarVolcano");
        SharedJackpots(game);
    }

    static void Pick(PlayedGame game)
    {
        var before = Win(game, new JackpotBonusGame { names = ["GRAND", "MAJOR", "MINI"] }, "PickScene",
            nameof(JackpotBonusData));
        // Read before any chest is opened, because the result is already settled: vs holds what
        // the picks will reveal, and its length says how many clicks the game takes.
        var award = (JackpotBonusAward)game.Machine.machineController.bonusGame!.GetBonusGameAward()!;
        game.Wait(0.2);
        Assert.False(game.Shows("BottomBar/BtnSpin"), "a second call beside the chests");
        // The third matching jackpot ends the game, so the won one stands last and occurs three
        // times, the Max set in Win.
        Assert.Equal((award.j, 3), (award.vs[^1], award.vs.Count(jackpot => jackpot == award.j)));
        for (var pick = 1; pick <= award.vs.Count; pick++)
        {
            game.Wait(1.2);
            game.Click($"Upstairs/Items/Item{pick}");
        }
        game.Wait(0.8);
        game.Picture("pick");
        game.Wait(1.6);
        game.Picture("pick, all shown");
        // The target of the counter is its final sum, so this need not wait for the counting to
        // end.
        var shown = game.Meet<JackpotWinDialog>().WinCoins!.target;
        game.FinishSpin();
        Assert.True(game.Shows("BottomBar/BtnSpin"));
        Assert.Equal(before + shown, game.Coins);
    }

    static void Offer(PlayedGame game)
    {
        var before = Win(game, new Offers(), "OfferScene", nameof(SelectBonusData));
        game.Wait(5);
        game.Click("Upstairs/BtnTry");
        game.Wait(4);
        game.Picture("offer");
        var shown = game.Number("Upstairs/Offer/Total");
        game.Click("Upstairs/BtnTake");
        game.Meet<BonusCashDialog>();
        game.FinishSpin();
        // After one BtnTry the second offer is up: 200 credits, which fits ten bets at 20 credits
        // to a bet. Adding the shown sum just once to the balance also rules out a double payment.
        Assert.Equal((10 * game.Machine.currentBetNumber, before + shown), (shown, game.Coins));
    }

    static void Choice(PlayedGame game)
    {
        var machine = game.Machine.machineController;
        Win(game, new SelectBonusGame(), "Upstairs", nameof(SelectBonusData));
        var dialog = game.Meet<SelectBonusDialog>();
        Assert.False(game.Find("BottomBar/BtnSpin").Find("Hint")!.ActiveSelf, "it says that a hold spins on");
        // Must be set before the choice is made, since the choice reads it. The value is a long,
        // as a number from parsed JSON would be.
        machine.machineData.machineSubConfig.config["FreespinTimes"] = 4L;
        game.Click("SelectButton/Choice1");
        // A second selection right after the click has to be without effect: the dialog still
        // announces 4 free spins.
        dialog.selectBonusGame!.Select(1);
        game.Meet<FreespinStartDialog>();
        Assert.Equal(4, game.Number("Animation/ContentPanel/Text"));
        Assert.False(machine.machineData.awardProcess.trs);
        game.FinishSpin();
        // At least 4, because the free spins are drawn at random and may win more.
        Assert.True(game.Machine.totalFreespinTime >= 4);
    }

    static void OtherDialogs(PlayedGame game)
    {
        var (machine, wedge) = (game.Machine.machineController, 0);
        game.Stage.Bus.Listen<int>(WheelBonusDialog.OnFlyMsg, value => wedge = value);
        // The 10 is the value of the wedge to stop at and the 4 its place, counted from zero. As
        // 10 occurs once on this wheel and wedge starts at 0, the message checked below must come
        // from that wedge.
        MachineDialogs.Open(machine, nameof(WheelBonusDialog), machine,
            dialog => ((WheelBonusDialog)dialog).InitWheel(new([2, 3, 5, 2, 10, 3, 4, 8, 2, 3, 5, 2, 4, 3, 2, 6, 3, 2]),
                10, 4, (label, v) => label.Text = $"{v}X"), null);
        game.Meet<WheelBonusDialog>();
        game.Until(() => game.Dialogs.Count == 0);
        Assert.Equal(10, wedge);
        MachineDialogs.Open(machine, nameof(WinBonusDialog), machine, null, null);
        game.Meet<WinBonusDialog>();
        MachineDialogs.Open(machine, nameof(GrandJackpotDialog), machine,
            dialog => ((JackpotWinDialog)dialog).Show(25_000_000, 1), null);
        game.Meet<GrandJackpotDialog>();
    }

    static void SharedJackpots(PlayedGame game)
    {
        // The major jackpot unlocks at a bet of 2000 and the grand one at 10,000, so these bets
        // cover both open, both locked and one of each.
        Choose(10_000);
        Shows(10_000, false, false);
        Choose(1000);
        Shows(1000, true, true);

        // A tap on a locked one raises the bet as far, though not that of a spin.
        game.StartSpin();
        game.Click("PrizeText_2/Lock");
        Shows(1000, true, true);
        game.FinishSpin();
        game.Click("PrizeText_2/Lock");
        Shows(2000, true, false);
        game.Click("PrizeText_1/Lock");
        Shows(10_000, false, false);
        Choose(2000);
        Shows(2000, true, false);
        game.Stage.Bus.Send(ComShowLuckyWinPanel.ComShowLuckyWinMsg, new LuckyData("7", 1_250_000));
        game.Wait(0.5);
        game.Picture("shared jackpots");

        void Choose(long bet)
        {
            // Changing the profile alone is not enough: the controller has to be told to take the
            // bet over.
            UserProfile.Instance.currentBetNumber = bet;
            SlotController.Current!.SetCurrentBetNumber();
        }

        void Shows(long bet, bool grand, bool major)
        {
            // Gives the locks time to change before they are looked at.
            game.Wait(1);
            Assert.Equal((bet, grand, major), (game.Machine.currentBetNumber, game.Shows("PrizeText_1/Lock"),
                game.Shows("PrizeText_2/Lock")));
        }
    }

    /// <summary>Builds the bonus in and spins a loss that wins it; answers the coins after that spin's bet.</summary>
    static long Win(PlayedGame game, BonusGame bonus, string screen, string dataClass)
    {
        var machine = game.Machine.machineController;
        var tables = machine.machineData.machineConfig.extroInfos;
        tables.infos["BonusGame"] = new Dict { ["Class"] = dataClass, ["Data"] = new Dict { ["Max"] = 3L } };
        // The three jackpots occur 3, 4 and 5 times, so three alike can be reached for each of
        // them.
        tables.stacksInt[JackpotBonusData.Table] = new([0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 2]);
        // The name is cleared so that the switch does not take the normal data for current and
        // builds it again from the changed tables. The machine data must therefore be fetched
        // after this, as is done below.
        machine.dataSwitch.currentDataName = "";
        machine.dataSwitch.SwitchNormalData();

        var view = machine.Node.GetAbove<SlotConsole>()!.Node;
        // An earlier bonus in the same machine has left its scene under this name, and paths such
        // as "Upstairs/BtnTry" must find the new one.
        view.Find("Upstairs")?.DestroyNow();
        var scene = Templates.Load(screen)!;
        scene.Name = "Upstairs";
        machine.bonusGame = scene.Add(bonus);
        view.Add(scene);
        bonus.Init(machine, null);
        bonus.TranIn();

        var data = machine.machineData;
        data.bonusGameData!.CreateData(data);
        var record = new AwardProcess { wb = true,
            ei = { [MachineData.BONUS_GAME_DATA] = Json.Write(data.bonusGameData.GetGameAward()) } };
        // Reel x is filled with symbol 2 + x, so no symbol appears on two reels and no line pays
        // beside the bonus.
        record.PushDisplay([.. machine.Reels.Select((reel, x) =>
            Enumerable.Repeat(2 + x, reel.ElementNumber).ToList())]);
        SlotServices.Current.TestRecord = () => record;
        game.StartSpin();
        // Taken back once the spin has started, so that later ones, such as the free spins, draw
        // for themselves.
        SlotServices.Current.TestRecord = null;
        game.FinishSpin(() => game.Machine.IsInBonusGame);
        return game.Coins;
    }
}
