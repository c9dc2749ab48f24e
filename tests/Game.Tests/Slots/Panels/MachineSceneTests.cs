/*
 * Plays the slot machines' own screens on a simulated stage: buttons are clicked or bus messages
 * sent, time is moved on by hand, and then the texts, lights and states on the screen are checked.
 * Open must come first in a test, because it loads the scene that Shown and Click search and
 * brings up the machine that State reads. Nothing moves between Stage.Advance or Stage.Step calls,
 * so the seconds between two checks are part of what is tested. Coins and level live in the shared
 * UserProfile.Instance, which is why balances are compared with a value read at the start.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Game.Account;
using Game.Audio;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI;
using Game.UI.Displays;
using Support.Samples;

namespace Game.Tests.Slots.Panels;

/// <summary>The machines' own screens, played by hand.</summary>
public sealed class MachineSceneTests : GameFixture
{
    /// <summary>
    /// Filled by Open and null until then; Shown and Click look their paths up from here.
    /// </summary>
    Node _scene = null!;

    /// <summary>
    /// Looked up anew at each use, so it follows whichever controller is current; it needs a
    /// running machine and fails on null before Open.
    /// </summary>
    static MachineGameState State => SlotController.Current!.machineGameState!;

    void Open(string screen = "OrchardRiot", string machine = "orchard-riot")
    {
        _scene = Templates.Load(screen)!;
        var sample = _scene.Add(new SampleMachine { machine = machine });
        Stage.Root.Add(_scene);
        // The sample is filled only once the scene hangs on the stage. The half second after it
        // lets the opening play out, and an error logged by then fails the test before its own
        // checks begin.
        sample.FillSample();
        Stage.Advance(0.5);
        Assert.Empty(Errors);
    }

    string Shown(string path) => _scene.Get<Label>(path)!.Text;
    void Click(string path) => InputService.Of(Stage).Click(_scene.Find(path)!);

    [Fact]
    public void The_bet_follows_its_buttons_up_to_the_top_and_down_to_the_bottom()
    {
        Open();
        var top = 0;
        // Counts how often the top is announced. The handler runs while the click is handled, so
        // the counter can be checked without moving time on.
        Stage.Bus.Listen(BetText.SetMaxBetMsg, () => top++);
        Assert.Equal("50,000", Shown("BottomBar/Bet/Text"));
        Click("BottomBar/BtnMore");
        Assert.Equal("100,000", Shown("BottomBar/Bet/Text"));
        Assert.Equal(0, top);
        Click("BottomBar/BtnMore");
        Click("BottomBar/BtnMore");
        Assert.Equal("200,000", Shown("BottomBar/Bet/Text"));
        Assert.Equal(1, top);
        // The bet is already at 200,000 here, so asking for the highest bet must not announce the
        // top a second time.
        Click("BottomBar/BtnMaxBet");
        Assert.Equal(1, top);
        // Nine clicks are enough to reach the lowest bet from the top; those left over must leave
        // it at 10,000.
        for (var i = 0; i < 9; i++) Click("BottomBar/BtnLess");
        Assert.Equal("10,000", Shown("BottomBar/Bet/Text"));
        Click("BottomBar/BtnMaxBet");
        Assert.Equal(200_000, State.currentBetNumber);
    }

    [Fact]
    public void Buttons_rest_while_the_reels_run_and_the_win_counts_up_in_the_bar()
    {
        Open();
        // Read before the spin, since the bet of 50,000 is taken from it. A spin that wins 20,000
        // must end at coins - 50,000 + 20,000.
        var coins = UserProfile.Instance.coin;
        Click("BottomBar/BtnSpin");
        Stage.Advance(0.2);
        Assert.False(_scene.Get<Button>("TopBar/Left/BtnHome")!.Interactable);
        Assert.False(_scene.Get<Button>("BottomBar/BtnMore")!.Interactable);
        while (State.spinning) Stage.Step();
        Assert.True(_scene.Get<Button>("BottomBar/BtnMore")!.Interactable);
        // The buttons work again as soon as the reels stand, while the win still needs time to
        // count up in the bar.
        Stage.Advance(2);
        var won = (long)State.onceSpinWinCoins;
        Assert.Equal(coins - 50_000 + won, UserProfile.Instance.coin);
        // A spin without a win shows the greeting instead of a zero.
        Assert.Equal(won == 0 ? "GOOD LUCK!" : Utilities.ThousandSeparatorNumber(won), Shown("BottomBar/Win/Text"));
    }

    [Fact]
    public void Wins_are_added_to_where_the_text_stands()
    {
        Open();
        // The values are the seconds to count, the number to start from, the amount to add and
        // whether it sounds. Half a second into 0 + 1000 the text stands near 500.
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, 0L, 1000L, true);
        Stage.Advance(0.5);
        var text = _scene.Get<WinText>("BottomBar/Win/Text")!;
        Assert.InRange(text.winStep, 450, 550);
        var reached = text.winStep;
        // The 500 go on top of what is shown, not on top of the 1000 that were aimed at: a text
        // caught at 500 ends at 1000, not at 1500.
        Stage.Bus.Send(SlotControllerConstants.AddWinText, 1f, 500L, false);
        Stage.Advance(1.2);
        Assert.Equal(reached + 500, text.winStep);
        Assert.Equal(Utilities.ThousandSeparatorNumber(reached + 500), Shown("BottomBar/Win/Text"));
        Assert.False(AudioManager.Instance.FindAudio("RollUp1") is { Playing: true });
        // Starting from 0 and adding 0 leaves nothing to show, so the greeting returns at once.
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, 0L, 0L, false);
        Assert.Equal("GOOD LUCK!", Shown("BottomBar/Win/Text"));
    }

    [Fact]
    public void Win_and_balance_dont_leap_to_what_a_dialog_has_counted_without_them()
    {
        Open();
        var coins = UserProfile.Instance.coin;
        var (win, balance) = (_scene.Get<IncreaseText>("BottomBar/Win/Text")!,
            _scene.GetAllBelow<BalanceText>().First().Get<IncreaseText>()!);
        (long, long) Shows() => (win.display, balance.display - coins);
        void Tell(long counted, bool goesOn)
        {
            // The win hears the bare count, the balance hears the profile's coins plus that count.
            // A change of the profile's coins therefore moves the balance's goal but not the
            // win's.
            Stage.Bus.Send(SlotControllerConstants.WinGoesAlong, counted, goesOn);
            Stage.Bus.Send(BalanceText.GoAlongMsg, UserProfile.Instance.coin + counted, goesOn);
        }

        Tell(6000, goesOn: true);
        // The first number told is rolled in over about a second: near 3000 of 6000 after half of
        // it, all of it after 1.1 seconds.
        Stage.Advance(0.5);
        Assert.InRange(win.display, 2500, 3500);
        Assert.InRange(balance.display - coins, 2500, 3500);
        Stage.Advance(0.6);
        Assert.Equal((6000, 6000), Shows());
        Tell(9000, goesOn: true);
        // Once caught up, the texts take over each further number at once, since the dialog is
        // doing the counting.
        Assert.Equal((9000, 9000), Shows());
        Tell(10_000, goesOn: false);
        Assert.Equal((10_000, 10_000), Shows());

        // Coins of a new level come while a dialog counts: they roll in, however often it tells its number.
        Tell(10_000, goesOn: true);
        UserProfile.Instance.coin += 50_000;
        for (var frame = 0; frame < 30; frame++)
        {
            Tell(10_000 + frame, goesOn: true);
            Stage.Step();
        }
        // The texts have followed the dialog to about 10,000, and thirty frames bring in about
        // half of the 50,000: 10,000 + 25,000 = 35,000. If each message restarted the roll, the
        // balance would lag behind this range.
        Assert.InRange(balance.display - coins, 33_000, 37_000);
        Tell(11_000, goesOn: false);
        Stage.Advance(0.6);
        Assert.Equal((11_000, 61_000), Shows());
        // The profile is shared, so the coins added above are taken back.
        UserProfile.Instance.coin = coins;

        // The spin that follows a credit has won nothing itself.
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, 11_000L, 8000L, false);
        // This starts from 19,000, the goal of the count before it (11,000 + 8000), and adds
        // nothing. The running count must go on: after half a second the text is near 15,000 and
        // has not leapt to 19,000.
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, 19_000L, 0L, false);
        Stage.Advance(0.5);
        Assert.InRange(win.display, 14_000, 16_000);
    }

    [Fact]
    public void Around_a_tense_reel_it_grows_dark_and_light_again_without_a_jump()
    {
        Open();
        Click("BottomBar/BtnSpin");
        while (State.spinning) Stage.Step();
        Stage.Advance(2);
        var (machine, shown) = (State.machineController, State.machineController.reelsAnimation);
        // The animations of the finished spin are ended first, as they could change the brightness
        // that is measured here.
        shown.Stop();
        Stage.Advance(0.3);
        // Reads one colour channel of the symbol at position 1 as a stand for the reel's
        // brightness, where 1 is full light.
        float Light(int reel) => machine.Reels[reel].positionMap[1].staticImage!.Colour.G;

        shown.PlayAnticipationAnimation(4);
        Stage.Advance(0.3);
        Assert.Equal((0.55f, 1), (Light(0), Light(4)));
        shown.StopAnticipationAnimation(4);
        // Compares each frame with the one before. The way back from 0.55 to 1 may take at most
        // 0.1 a frame, so it needs five frames or more and must be finished within fifteen, while
        // the tense reel stays at 1.
        for (var (frame, before) = (0, 0.55f); frame < 15; frame++, before = Light(0))
        {
            Stage.Step();
            Assert.Equal(1, Light(4));
            Assert.InRange(Light(0) - before, 0, 0.1f);
        }
        Assert.Equal(1, Light(0));

        // Some machines have darkened their reels before: those don't flash.
        (shown.disableUnawardSymbols, shown.unWinSymbolColor) = (true, new(0.5f, 0.5f, 0.5f));
        // Reel 0 is at 0.5 before the anticipation starts. A fade that began from full light would
        // show as a value far above 0.55 in the first frame.
        shown.DisableUnAwardSymbol(0);
        shown.PlayAnticipationAnimation(4);
        Stage.Step();
        Assert.InRange(Light(0), 0.5f, 0.55f);
    }

    [Fact]
    public void Winning_symbols_stay_bright_when_their_lines_begin_anew_and_when_the_next_spin_starts()
    {
        Open();
        var (machine, shown) = (State.machineController, State.machineController.reelsAnimation);
        // Results are random to this test, so it spins until at least one line has won.
        do
        {
            Click("BottomBar/BtnSpin");
            while (State.spinning) Stage.Step();
            Stage.Advance(1);
        }
        while (shown.awardLines.Count == 0);
        var won = shown.awardLines[0].awardElement;
        // A cell outside all the winning ones, needed as the dark counterpart to the cells of the
        // first line.
        var lost = machine.Reels.SelectMany(reel => reel.positionMap.Values).Except(shown.awardElements).First();
        // Begins the show of the winning lines anew; the cells of the first line must have their
        // animation running straight away.
        shown.PlayAwardSymbolAnimation();
        Assert.All(won, cell => Assert.True(cell.AnimationGO!.Active));

        Click("BottomBar/BtnSpin");
        Stage.Step();
        Assert.InRange(Light(lost), 0.1f, 0.8f);
        // The losing cell fades back to full light over these frames, while the winning cells must
        // keep theirs from the first frame on.
        for (var frame = 0; frame < 9; frame++, Stage.Step()) Assert.All(won, cell => Assert.Equal(1, Light(cell), 3));
        Assert.Equal(1, Light(lost));

        static float Light(BaseSymbolElement cell)
        {
            var light = cell.staticImage!.Colour.G;
            // Multiplies the cell's own light by that of each group above it, because a cell can
            // also be darkened through a parent. A bright image (1) in a group at 0.5 counts as
            // 0.5; nodes without a group count as 1.
            for (var at = cell.Node; at != null; at = at.Parent) light *= at.Get<Group>()?.Colour.G ?? 1;
            return light;
        }
    }

    [Fact]
    public void Free_spins_take_the_place_of_the_bet()
    {
        Open();
        Assert.False(_scene.Find("BottomBar/FreeSpins")!.Active);
        Stage.Bus.Send(SlotControllerConstants.ShowFreespinPanelMsg, true);
        // Sends the two numbers that the panel joins as 7/10.
        Stage.Bus.Send(SlotControllerConstants.OnFreespinTimesChanged, 7, 10);
        Stage.Advance(0.2);
        Assert.False(_scene.Find("BottomBar/BtnMore")!.Active);
        Assert.Equal("7/10", Shown("BottomBar/FreeSpins/Left"));
        Stage.Bus.Send(SlotControllerConstants.ShowFreespinPanelMsg, false);
        Assert.True(_scene.Find("BottomBar/BtnMore")!.Active);
    }

    [Fact]
    public void Home_asks_running_events_first_and_goes_only_between_spins()
    {
        Open();
        var (left, asked) = (0, false);
        // Replaces the real change of scene by a counter, so the machine stays loaded after
        // leaving.
        Stage.SetService(new SceneExchange(_ => left++));
        Action? leave = null;
        // An event gets the way out as an action and answers whether it holds the player back.
        // With true the click leads nowhere until that action is called; with false the leaving
        // goes on by itself.
        LeavingMachine.Add(1, way =>
        {
            leave = way;
            return asked;
        }, Stage);
        asked = true;
        Click("TopBar/Left/BtnHome");
        Assert.Equal(0, left);
        leave!();
        asked = false;
        Click("TopBar/Left/BtnHome");
        // One exit came from calling the stored action, the other from the second click.
        Assert.Equal(2, left);
    }

    [Fact]
    public void Paytable_pages_slide_one_at_a_time_and_stop_at_the_ends()
    {
        Open();
        var dialog = Stage.Root.Add(Templates.Load("PaytableDialog")!).Get<MachinePaytableDialog>()!;
        Stage.Advance(1);
        Assert.Equal(3, dialog.totalTableCount);
        Stage.Bus.Send(PaytableDialog.TouchPaytableInputMsg, 1, 0);
        // Sent while the first page is shown, this touch must not start a slide.
        Assert.False(dialog.IsSliding);
        dialog.OnBtnNextClick();
        // The second click falls into the slide of the first and is dropped, so the strip ends on
        // page 1 and not on page 2.
        dialog.OnBtnNextClick();
        Stage.Advance(0.5);
        Assert.Equal(1, dialog.currentTableIndex);
        var strip = dialog.Node.Find("TablePanel/Viewport/Content")!;
        Assert.Equal(-1304, strip.AnchoredPosition.X, 0.01f);
        dialog.OnBtnNextClick();
        Stage.Advance(0.5);
        // Page 2 is the last of three: the click changes nothing and the button has been switched
        // off.
        dialog.OnBtnNextClick();
        Assert.Equal(2, dialog.currentTableIndex);
        Assert.False(dialog.Node.Get<Button>("TablePanel/ButtonPanel/BtnNext")!.Interactable);
        Assert.Equal("pageOn", dialog.points![2].Style);
    }

    [Fact]
    public void Jackpots_grow_with_the_bet()
    {
        Open("FantailGala", "fantail-gala");
        Stage.Advance(3);
        Assert.Equal("50,000,000", Shown("Machine/Panel/Ladder/Steps/Grand/Face/Well/Text"));
        Click("BottomBar/BtnMore");
        Stage.Advance(3);
        // One step up doubles the bet's share in the jackpot, from 50 to 100 million. Both numbers
        // are read only after three seconds, when the display has settled.
        Assert.Equal("100,000,000", Shown("Machine/Panel/Ladder/Steps/Grand/Face/Well/Text"));
    }

    [Fact]
    public void Another_players_jackpot_and_a_higher_bet_are_told_by_tips()
    {
        Open("SugarVolcano", "sugar-volcano");
        var tip = _scene.Get<ComJkptWinTipsPanel>("Wins/Jackpot")!;
        Stage.Bus.Send(SlotControllerConstants.ShowComJkptWinPanelMsg,
            new JackpotWinData { user = "77", coin = 27_000_000, machine = "SugarVolcano" });
        Assert.Equal((true, "Guest 77\nWON THE GRAND JACKPOT\n <color=#FFFF00FF><size=25>27,000,000</size></color>"),
            (tip.open, tip.content!.Text));
        var higher = _scene.Get<BetUpdate>("Tips/NewBet")!;
        Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
        // At the starting level the message alone opens nothing; the same message opens the tip
        // once the level is 2.
        Assert.False(higher.open);
        UserProfile.Instance.lv = 2;
        Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
        Assert.True(higher.open);
        Stage.Advance(6);
        // Both tips close by themselves within six seconds.
        Assert.Equal((false, false), (tip.open, higher.open));
    }

    /// <summary>A new level is often told while its spin still shows what it has won.</summary>
    [Theory]
    [InlineData("Tips/NewBet")]
    [InlineData("TopBar/BoostMeTip")]
    [InlineData("TopBar/BoosterTip")]
    public void Winning_symbols_lie_below_the_tips(string tip)
    {
        Open();
        do
        {
            Click("BottomBar/BtnSpin");
            while (State.spinning) Stage.Step();
        }
        while (State.onceSpinWinCoins == 0);
        // The lower bound of 1 makes sure that a symbol has really been raised onto an ordered
        // canvas; otherwise the comparison with the tip would prove nothing.
        Assert.InRange(_scene.GetAllBelow<SymbolPicture>(hidden: false).Max(static symbol => Order(symbol.Node)),
            1, Order(_scene.Find(tip)!) - 1);

        // The nearest canvas above decides the drawing order; a node without one counts as 0.
        static int Order(Node node) => node.GetAbove<Canvas>()?.Order ?? 0;
    }
}
