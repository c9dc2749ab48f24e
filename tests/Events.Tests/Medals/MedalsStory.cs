/*
 * Takes one player from a first medal on a machine to its bonus game, a multiplied box, the trophy
 * board and the personal collection. Change writes the event's state on the server, and a restart
 * or entering a machine brings it to the client. OpenGame reaches the bonus game through the
 * machine's medal pendant, Pick opens a box and hands back the dialog with its awards, and Leave
 * closes the game through its award dialog. The steps build on one another, so the medal won first
 * is counted again at the end.
 */
using Events.Medals;
using Events.Medals.Bonus;
using Game.Account;
using Game.Slots.Data;
using Server.Events.Medals;
using Server.Features;

namespace Events.Tests.Medals;

/// <summary>A first medal and its pick, a multiplied box that outlasts a kill, and the collection.</summary>
public sealed class MedalsStory : StoryTest
{
    const string Orchard = "OrchardRiot";

    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["Medals", "Trophy"] };

    protected override IEnumerable<Opening> Dialogs => [new("MedalRuleDialog"), new("MedalBonusRuleDialog")];

    static MedalManager Medals => MedalManager.Instance;
    /// <summary>
    /// Progress of the first medal on the orchard machine, as the client knows it.
    /// </summary>
    static long Spins => Medals.GetMachineMedalTaskByName(Orchard)!.GetMachineMedalSubTask(0)!.current;

    protected override void Play(PlayedGame game)
    {
        // At 48 of 50, two counted spins are enough for the medal.
        Change(game, static state => state.Machines[Orchard] = new() { Current = 48, Target = 50 });
        game.Picture("cards with medals");
        game.Enter(Orchard);
        while (Medals.CheckOpenMachineMedal()) Assert.True(BetConfig.GetInstance().PrevBetting());
        // The bet was lowered in the settings until the medal locked, and the controller has to
        // take it over before the spin.
        Game.Slots.Runtime.SlotController.Current!.SetCurrentBetNumber();
        game.Spin();
        // A spin below the gate leaves the count at 48. The tap on the pendant then opens the
        // medal, and the next spin makes 49.
        Assert.Equal(48, Spins);
        game.Picture("the bet is too low");
        game.Click("MedalPendantItem");
        game.Spin();
        Assert.Equal(49, Spins);
        game.Picture("one spin to go");

        game.StartSpin();
        game.Meet("MedalCollectDialog");
        Assert.Equal(("Regular", "X1 PICK"),
            (game.Text("MedalCollectDialog/ContentPanel/Name"), game.Text("MedalCollectDialog/ContentPanel/Text")));
        game.Click("MedalCollectDialog/ContentPanel/BtnAccept");
        game.Meet<MedalPlayBonusGameDialog>();
        game.Click("MedalPlayBonusGameDialog/ContentPanel/BtnAccept");
        Pick(game);
        // The only pick is spent, and one box counts towards the round.
        Assert.Equal((0, 1), (Medals.pickCount, Medals.nowPickCount));
        game.Click("Prize/BtnPrize");
        game.Wait(0.5);
        game.Picture("prizes so far");
        Leave(game);
        Assert.False(game.Shows("MedalPendantItem/RedPoint"));

        // Two picks are given with three boxes already opened. The first pick below brings the
        // multiplier, and the second uses it up.
        Change(game, static state => (state.Picks, state.Picked) = (2, 3));
        game.Restart();
        OpenGame(game);
        Pick(game);
        game.Until(() => Medals.pickMultiplier > 0);
        var multiplier = Medals.pickMultiplier;
        game.Until(() => game.Shows("Box0/Multiplier"));
        game.Wait(0.5);
        game.Picture("multiplier");
        // The game is killed while the multiplier waits, so its return shows that it was kept
        // outside the running client.
        game.Restart(killed: true);
        OpenGame(game);
        var (coins, gems) = (game.Coins, UserProfile.Instance.gems);
        Assert.Equal($"x{multiplier}", game.Text("Box0/Multiplier"));
        var won = Pick(game).gameAward;
        Assert.Equal(won.Find(static award => award.Type == "Gems")!.Count, UserProfile.Instance.gems - gems);
        // The gems won must be a multiple of the multiplier, which shows that it was applied to
        // the prize.
        Assert.Equal(0, (UserProfile.Instance.gems - gems) % multiplier);
        // Coins may differ from the dialog's award by up to nine either way, whereas gems must
        // match exactly.
        Assert.InRange(game.Coins - coins - won.Find(static award => award.Type == "HCoins")!.GetCount(), -9, 9);
        // The pick that used the multiplier also ends the round, so the count of opened boxes is
        // back at 0.
        Assert.Equal((0, 0, 0), (Medals.pickCount, Medals.nowPickCount, Medals.pickMultiplier));
        Leave(game);

        // Five medals here and the one from the orchard machine make six, which the collection
        // shows as 3 + 2 + 1.
        Change(game, static state => state.Machines["TidalTrinkets"] = new() { Times = [1, 2, 3, 4, 5] });
        game.Do("OpenDialog", new() { ["DialogName"] = "TrophySlotMainDialog" });
        game.Meet("TrophySlotMainDialog");
        game.Click("TabMedal");
        game.Picture("on the trophy board");
        game.Click("BtnPersonal");
        game.Meet("PersonalDetailDialog");
        Assert.Equal(("3", "2", "1"), (game.Text("Bronze/Text"), game.Text("Silver/Text"), game.Text("Gold/Text")));
        game.Picture("collection");
        game.Click("MachinePanel/BtnNext");
        game.Until(() => game.Shows("MachinePanel/BtnPre"));
        game.Wait(0.6);
        game.Click(game.Find("MachinePanel/List").Get<Engine.Controls.ListView>()!.RowAt(2)!.Node);
        game.Until(static () => MedalManager.Machine == "TidalTrinkets" && Game.Slots.Runtime.BetweenSpins.Now);
    }

    static void Change(PlayedGame game, Action<MedalState> change) =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<MedalEvent>().StateOf(call)!));

    static void OpenGame(PlayedGame game)
    {
        game.Enter(Orchard);
        Assert.Equal("1/5", game.Find("MedalPendantItem").Get<Engine.Graphics.Label>("Text")!.Text);
        // On a locked medal the first tap only raises the bet, so a second one is needed to open
        // the dialog.
        if (!Medals.CheckOpenMachineMedal()) game.Click("MedalPendantItem");
        game.Click("MedalPendantItem");
        game.Meet("MedalMainDialog");
        game.Click("Medal0");
        Assert.Equal("Spin 50 times", game.Text("DonePanel/TaskDesc"));
        game.Click("Ledge/BtnPick");
        game.Meet<MedalBonusGameDialog>();
    }

    /// <summary>
    /// Taps box 1 and waits until box 0 shows its contents too. The dialog is returned so that the
    /// caller can read the awards after the pick.
    /// </summary>
    static MedalBonusGameDialog Pick(PlayedGame game)
    {
        var dialog = game.Meet<MedalBonusGameDialog>();
        game.Click("Box1");
        game.Until(() => game.Shows("Box0/AwardPanel"));
        game.Wait(0.5);
        game.Picture("boxes");
        game.Wait(1.6);
        return dialog;
    }

    static void Leave(PlayedGame game)
    {
        game.Click("MedalBonusGameDialog/Top/BtnClose");
        game.Meet("MedalBonusGameAwardDialog");
        game.CloseDialogs();
    }
}
