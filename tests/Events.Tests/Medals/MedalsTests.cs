/*
 * Tests the rules of medals and their bonus game at the edges: wins reported twice, lost replies,
 * a bet under the gate, a refused box and a level that locks a medal again. Most of them write a
 * machine's medal state or a number of picks on the server first, then enter the machine or
 * restart so that the client has it. Earn writes the bets of bonus games that a machine is to have
 * reported, since crediting a bonus directly makes no such spin. Medals.Bet is the gate that the
 * bet must reach for progress to count.
 */
using Events.Medals;
using Events.Medals.Bonus;
using Game.Account;
using Game.Data;
using Game.Features.Kit;
using Game.Slots.Runtime;
using Game.UI.Tips;
using Server;
using Server.Events.Medals;
using Server.Features;
using Themes.Locks.RizirozOzorIredAzor;

namespace Events.Tests.Medals;

public sealed class MedalsTests
{
    /// <summary>
    /// The shared seat for these tests. Single tests change its level or events by with, which
    /// leaves this one as it is.
    /// </summary>
    static readonly Seat Collector = Seat.Seasoned with { Events = ["Medals"] };

    static MedalManager Medals => MedalManager.Instance;

    [Fact]
    public void A_bonus_win_counts_and_the_last_medal_ends_the_machine() => PlayedGame.Run(Collector, static game =>
    {
        // Four medals are already won, and the fifth needs 1000 in bonus wins.
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines["DiDad88"] =
            new() { Times = [1, 2, 3, 4], Targets = [1, 1, 1, 1], Target = 1000 });
        game.Enter("DiDad88");
        // Three bonus games are on record, one for each of the three credits below.
        Earn(game, "DiDad88", 3);
        // The bet is set right at the gate and handed to the controller, so the bonus wins count.
        UserProfile.Instance.currentBetNumber = Medals.Bet;
        SlotController.Current!.SetCurrentBetNumber();
        // A win of 999 stops one short of the 1000 needed, so the medal must still be open.
        game.Machine.CreditBonus(999);
        game.Until(static () => Medals.GetMachineMedalTaskByName("DiDad88")!.GetMachineMedalSubTask(4)!.current == 999);
        // The second is on its way before the first is answered.
        game.Machine.CreditBonus(5000);
        game.Machine.CreditBonus(5000);
        game.Wait(2);
        // Both later wins reach the target, but the medal is given once and brings three picks.
        Assert.Equal((true, 3), (Medals.GetMachineMedalByName("DiDad88")!.IsFull(), Medals.pickCount));
    });

    /// <summary>Other tips are still shown when the first taps on the plus leave the bet below the gate.</summary>
    [Fact]
    public void Who_raises_his_bet_at_once_isnt_asked_to_bet_more() => PlayedGame.Run(
        Collector with { Level = 55, Events = ["Medals", "Leagues"] }, static game =>
        {
            game.Enter("VevedirerAririror");
            while (UserProfile.Instance.currentBetNumber <= Medals.Bet) game.Click("BottomBar/BtnMore");
            game.Wait(1);
            // The panels are collected once, then watched for 30 seconds. The test passes only if
            // the tip stays closed for that whole time.
            var tips = game.Stage.Root.GetAllBelow<Game.UI.Tips.TipPanel>();
            Assert.False(game.Within(30, () => tips.Exists(static tip =>
                tip is { open: true, Node.Name: "BetChangeTip1" })));
        });

    /// <summary>As if so many spins had each reported a bonus game.</summary>
    static void Earn(PlayedGame game, string machine, int bonuses) =>
        game.Server.Setup.Change(game.Uid, call => call.Player.Part("earnedBets")[machine] =
            new Dict { ["bonuses"] = Enumerable.Repeat<object?>(Medals.Bet, bonuses).ToList() });

    /// <summary>
    /// The last medal of these machines hangs on a feature, so the feature is brought about
    /// directly and not by playing for it.
    /// </summary>
    [Theory]
    [InlineData("RizirozOzorIredAzor")]
    [InlineData("RivoZuvizad")]
    [InlineData("ZadiDoderoviRorediz")]
    public void A_medal_that_no_spin_reports_is_won_by_its_feature(string machine) => PlayedGame.Run(Collector, game =>
    {
        game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines[machine] =
            new() { Times = [1, 2, 3, 4], Targets = [1, 1, 1, 1] });
        game.Enter(machine);
        UserProfile.Instance.currentBetNumber = Medals.Bet;
        SlotController.Current!.SetCurrentBetNumber();
        var rules = game.Machine.machineController.machineData;
        // This machine's own data can add its super free spins at once, so it needs neither draws
        // nor a credited win.
        if (rules is RizirozOzorIredAzorMachineData storm) storm.AddSuperFreespinData(1);
        else
        {
            var jackpot = rules.Features.Single(static feature => feature.Name == "bonus jackpot");
            // Draws results until the jackpot feature has come. The limit of 100,000 keeps a
            // feature that never comes from hanging the test.
            for (var draws = 0; draws < 100_000 && !jackpot.Came(); draws++) rules.CreateData();
            Earn(game, machine, 1);
            game.Machine.CreditBonus(1000);
        }
        game.Until(() => Medals.GetMachineMedalByName(machine)!.IsFull(), most: 5);
    });

    /// <summary>Automatic spins don't wait for theirs, but whoever stops them meets it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Medals_of_two_spins_in_a_row_are_both_shown(bool automatic) => PlayedGame.Run(Collector, game =>
    {
        // One spin is missing, so the first spin below wins the medal.
        Set(new() { Current = 49, Target = 50 });
        game.Enter("RadeDiz7_5Line");
        game.Click("MedalPendantItem");
        game.StartSpin();
        game.Machine.autoRun = automatic;
        // Automatic spins must pass the ninth without the medal's dialog, which is to come only
        // after they are switched off.
        if (automatic) game.Until(static () => UserProfile.Instance.spinCount > 9);
        Assert.DoesNotContain("MedalCollectDialog", game.Met);
        game.Machine.autoRun = false;
        game.Meet("MedalCollectDialog");
        game.CloseDialogs();
        // The second medal is also one spin short, with the first already on the shelf.
        Set(new() { Times = [1], Targets = [50], Current = 39, Target = 40 });
        game.SpinFor(0.1f, 20);
        game.Meet("MedalCollectDialog");

        // Replaces the machine's whole shelf on the server, including what the last spin counted.
        void Set(MedalShelf shelf) => game.Server.Setup.Change(game.Uid, call =>
            FeatureTable.Get<MedalEvent>().StateOf(call)!.Machines["RadeDiz7_5Line"] = shelf);
    });

    /// <summary>
    /// The server has handled the call when its reply is lost, so the repeated call must not take a
    /// second pick.
    /// </summary>
    [Fact]
    public void A_pick_and_a_multiplier_whose_replies_are_lost_count_once_and_the_game_goes_on() =>
        PlayedGame.Run(Collector, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var state = FeatureTable.Get<MedalEvent>().StateOf(call)!;
            (state.Picks, state.Picked) = (2, 3);
        });
        game.Restart();
        game.CloseDialogs();
        Medals.EnterBonusGame();
        var boxes = game.Meet<MedalBonusGameDialog>();
        // With the reply lost the dialog has no award yet, and it gets one only after the second
        // loss has been overcome.
        game.Offline("/hr", Fault.LoseReply, () => game.Click("Box2"), () => Assert.Empty(boxes.gameAward));
        game.Offline("medalBonusGame", Fault.LoseReply, () => game.Until(() => boxes.gameAward.Count > 0));
        game.Click("Booster/BtnSpin");
        game.Until(() => game.Shows("Box0/Multiplier"));
        // Of two picks one is left, although replies were lost for both the pick and the
        // multiplier.
        Assert.Equal((1, $"x{Medals.pickMultiplier}"), (Medals.pickCount, game.Text("Box0/Multiplier")));
    });

    /// <summary>
    /// At level 5 the tap opens the tip with the level needed, and the collection's panel stays
    /// hidden.
    /// </summary>
    [Fact]
    public void Below_its_level_the_tab_only_says_so() => PlayedGame.Run(Collector with { Level = 5 }, static game =>
    {
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = "PersonalDetailDialog" });
        game.Click("Tabs/Medal");
        game.Wait(0.5);
        Assert.Equal($"REACH LEVEL {Medals.levelLimit} TO UNLOCK", game.Text("Tabs/Medal/LockPanel"));
        Assert.True(game.Find("Tabs/Medal/LockPanel").Get<TipPanel>()!.open);
        Assert.False(game.Shows("MedalPersonalPanel"));
    });

    /// <summary>
    /// One pick is enough to enter the game, and no box has to be opened before the prize list
    /// answers a tap.
    /// </summary>
    [Fact]
    public void The_bonus_game_shows_its_prizes_at_a_tap() => PlayedGame.Run(Collector, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MedalEvent>().StateOf(call)!.Picks = 1);
        game.Restart();
        game.CloseDialogs();
        Medals.EnterBonusGame();
        game.Meet<MedalBonusGameDialog>();
        game.Click("Prize/BtnPrize");
        game.Wait(0.5);
        Assert.True(game.Find("Prize/AwardTipPanel").Get<TipPanel>()!.open);
    });

    /// <summary>
    /// The machine has no medal pendant, yet the trophy board opened from it must still reach the
    /// personal medal panel.
    /// </summary>
    [Fact]
    public void The_trophy_board_of_a_machine_without_medals_leads_to_the_collection_too() =>
        PlayedGame.Run(Collector with { Events = ["Medals", "Trophy"] }, static game =>
    {
        game.Enter("FantailGala");
        Assert.False(game.Shows("MedalPendantItem"));
        game.Do("OpenDialog", new() { ["DialogName"] = "TrophySlotMainDialog" });
        game.Click("TabMedal");
        game.Click("BtnPersonal");
        game.Until(() => game.Shows("MedalPersonalPanel"), most: 5);
    });

    /// <summary>
    /// The refusal has to leave both the gems and the pick untouched on the server.
    /// </summary>
    [Fact]
    public void A_box_that_the_table_does_not_hold_pays_nothing_and_keeps_the_pick() =>
        PlayedGame.Run(Collector, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MedalEvent>().StateOf(call)!.Picks = 1);
        // The null stands for no answer yet, which lets the wait tell a refusal from a reply that
        // is still out.
        var (gems, booked) = (game.Server.Setup.Read(game.Uid).Gems, (bool?)null);
        Payout.Book(0, AddCoinType.medalBonusGame, new() { ["reward"] = Medals.DrawBox(multiplied: true) }, ok =>
            booked = ok);
        game.Until(() => booked != null);
        // The refusal is logged and brings up a dialog, so both are named as expected errors.
        game.Errors.Expect("No such box");
        game.Errors.Expect("OOPSTDialog");
        Assert.Equal((false, gems), (booked, game.Server.Setup.Read(game.Uid).Gems));
        // The restart makes the client read its picks anew, so the 1 comes from the server and not
        // from what it remembered.
        game.Restart();
        Assert.Equal(1, Medals.pickCount);
    });

    /// <summary>A tap on the lock sets the lowest bet that counts; a level that opens a higher one raises it.</summary>
    [Theory]
    [InlineData("OrchardRiot", 144)]
    [InlineData("RadeDiz7_5Line", 89)]
    public void After_a_level_up_that_locked_it_the_medal_opens_with_the_bet(string machine, int level) =>
        PlayedGame.Run(Collector with { Level = level }, game =>
        {
            game.Enter(machine);
            // The tap opens the medal by raising the bet to the lowest that counts at the present
            // level.
            game.Click("MedalPendantItem");
            game.Spin();
            Assert.False(game.Shows("MedalPendantItem/Level"));
            // One point short of the next level, so the following spin levels the player up.
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            game.Spin();
            game.CloseDialogs();
            // The new level raises the lowest bet that counts, so the bet that was enough a spin
            // ago now leaves the medal locked.
            Assert.True(game.Shows("MedalPendantItem/Level"));
            game.Until(() => game.Find("BetChangeTip1").Get<TipPanel>()!.open, most: 10);
            // A second tap has to raise the bet again and take the lock away.
            game.Click("MedalPendantItem");
            game.Wait(1);
            Assert.Equal((true, false), (Medals.CheckOpenMachineMedal(), game.Shows("MedalPendantItem/Level")));
        });
}
