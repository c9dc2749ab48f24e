/*
 * Follows the coin counter of the top bar from a message on the bus to the number on show, and the
 * rolling numbers and flights behind it. The constructor brings every test to the same start: a
 * bar at rest that shows 1,000. Tests then send amounts or flights and advance the stage's clock,
 * reading the text, the copies in the air and whether the counter is lifted. Other tests drive
 * IncreaseText or CommonFsmMove directly on bare nodes. The expected values hang on the simulated
 * times, so changed durations in the game will move them.
 */
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Game.Account;
using Game.Actions;
using Game.Dialogs;
using Game.UI;
using Game.UI.Displays;
using Game.UI.Flights;

namespace Game.Tests.UI;

public class CounterTests : GameFixture
{
    readonly Node _bar;

    public CounterTests()
    {
        // Asked for before anything flies, because InTheAir counts what hangs below this manager's
        // FlyRoot.
        _ = DialogManager.Instance;
        UserProfile.Instance.coin = 1_000;
        _bar = Show("TopBar");
        Stage.Step();
        UserProfile.Instance.JustSendMessage();
        // Long enough for the first roll to end, so that a test's own changes start from a number
        // at rest.
        Stage.Advance(2.1);
    }

    Node Show(string screen) => Stage.Root.Add(ScreenLibrary.Of(Stage).Build(screen)!);

    string Coins => _bar.Get<Label>("Middle/Coins/Text")!.Text;
    /// <summary>
    /// A missing canvas counts as not lifted, since the pattern fails on null.
    /// </summary>
    bool Lifted => _bar.Get<Canvas>("Middle/Coins") is { Override: true };
    static int InTheAir => DialogManager.Instance.FlyRoot.Children.Count;

    [Fact]
    public void Coins_fly_to_their_counter_and_set_it_rolling()
    {
        Assert.Equal("1,000", Coins);
        UserProfile.Instance.coin = 5_000;
        // The profile already holds 5,000, yet the counter must wait for the coins. At 0.6 seconds
        // three are in the air and it still says 1,000. At 1.2 they have landed, and it is lifted
        // and rolling. At 3.2 it has reached 5,000 and is down again.
        Stage.Bus.Send(AddAmount.CollectBonus, Stage.Root, PathType.Position, 3);
        Stage.Advance(0.6);
        Assert.Equal(("1,000", 3, false), (Coins, InTheAir, Lifted));
        Stage.Advance(0.6);
        Assert.NotEqual("1,000", Coins);
        Assert.Equal((0, true), (InTheAir, Lifted));
        Stage.Advance(2);
        Assert.Equal(("5,000", false), (Coins, Lifted));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_bet_doesnt_cut_the_count_of_coins_that_still_land()
    {
        UserProfile.Instance.coin = 5_000;
        Stage.Bus.Send(AddAmount.CollectBonus, Stage.Root, PathType.Position, 15);
        while (Coins == "1,000") Stage.Step();
        Stage.Bus.Send(BalanceText.SetMsg, 4_900L);
        Stage.Advance(0.1);
        Assert.InRange(_bar.Get<IncreaseText>("Middle/Coins/Text")!.display, 1_001, 3_000);
        Stage.Advance(1);
        Assert.Equal("4,900", Coins);
    }

    [Fact]
    public void The_counter_stays_lifted_until_the_last_of_several_flights_is_over_or_the_scene_changes()
    {
        Stage.Bus.Send(AddAmount.CollectBonus, Stage.Root, PathType.Position, 1);
        Stage.Advance(1);
        // The second flight starts one second after the first. At 2.5 seconds the counter must
        // still be up for it, and at 3.5 it must be down, so the end of one flight can't lower the
        // counter for both.
        Stage.Bus.Send(AddAmount.CollectBonus, Stage.Root, PathType.Position, 1);
        Stage.Advance(1.5);
        Assert.True(Lifted);
        Stage.Advance(1);
        Assert.False(Lifted);

        Stage.Bus.Send(AddAmount.CollectBonus, Stage.Root, PathType.Position, 1);
        Stage.Advance(1);
        Assert.True(Lifted);
        // Covering the scene ends the lift within 0.2 seconds, without waiting for the flight's
        // own time to run out.
        SceneRenderer.Of(Stage).Cover = Stage.Root.Add("Loading");
        Stage.Advance(0.2);
        Assert.False(Lifted);
    }

    [Fact]
    public void A_lifted_counter_takes_taps_where_no_dialog_lies_below_it() =>
        PlayedGame.Run(Seat.Newcomer, static game =>
        {
            var coins = game.Find("TopBar/Middle/Coins");
            // Lifts the counter by message alone, so no flight is needed and the test decides when
            // it closes.
            game.Stage.Bus.Send(CoinsFlyBezierObject.BalanceCoinsOpen);
            game.Wait(0.5);
            Assert.True(game.Reaches(coins));
            IDialogOpener.Current.Open(new("ActivityDialog", null));
            game.Wait(1);
            game.Stage.Bus.Send(CoinsFlyBezierObject.BalanceCoinsClose);
            // Looks before each step, so the frame of the closing message is tested too. At no
            // moment of the way down may a tap reach the counter past the open dialog.
            for (var frame = 0; frame < 20; frame++, game.Step()) Assert.False(game.Reaches(coins));
            game.CloseDialogs();
            Assert.True(game.Reaches(coins));
        });

    [Fact]
    public void A_dialogs_own_counter_gets_the_coins_while_it_is_there()
    {
        var own = Show("CoinsBalance");
        Stage.Step();
        // The newer counter has become the goal of flights after one step. Destroying it hands the
        // goal back to the top bar at once, with no step in between.
        Assert.Equal(own.Find("Coin"), FlyAnimation.balanceTransform);
        own.DestroyNow();
        Assert.Equal(_bar.Find("Middle/Coins/Coin"), FlyAnimation.balanceTransform);
    }

    [Fact]
    public void Copies_of_a_template_fly_from_wherever_the_start_lies()
    {
        var (from, to, log) = (Stage.Root.Add("From"), Stage.Root.Add("To"), new List<string>());
        var template = Stage.Root.Add("Heart");
        template.ActiveSelf = false;
        to.WorldPosition = new(200, 100);
        var move = Stage.Root.Add("Move").Add(new CommonFsmMove { mFlyObj = template, mFlyStartPos = from });
        for (var i = 0; i < 2; i++)
        {
            // The start is moved between the two calls, so each copy must take the position of its
            // own call: 0 for the first and -100 for the second.
            from.WorldPosition = new(-100 * i, 0);
            move.DoMove(() => log.Add("there"), () => log.Add("off"), to,
                flying => log.Add($"{flying.Node.WorldPosition.X}"));
        }
        Stage.Advance(0.95);
        // Both copies are placed before either tells that it is off. After 0.95 seconds they are
        // near the goal at 200, and 0.2 seconds later both have arrived and left FlyRoot.
        Assert.Equal(["0", "-100", "off", "off"], log);
        Assert.All(DialogManager.Instance.FlyRoot.Children, flying => Assert.InRange(flying.WorldPosition.X, 150, 200));
        Stage.Advance(0.2);
        Assert.Equal(["there", "there"], log[4..]);
        Assert.Equal(0, InTheAir);
    }

    [Fact]
    public void Fewer_coins_show_at_once_and_more_are_added_to_what_was_told_last()
    {
        // A lower amount is shown without a single step of the clock. The two additions then
        // follow with no time between them, so the second must build on the goal of the first, not
        // on the number still on show: 300 + 500 + 500 = 1,300.
        Stage.Bus.Send(BalanceText.SetMsg, 300L);
        Assert.Equal("300", Coins);
        Stage.Bus.Send(BalanceText.AddMsg, 500L);
        Stage.Bus.Send(BalanceText.AddMsg, 500L);
        Stage.Advance(2.1);
        Assert.Equal("1,300", Coins);
    }

    [Fact]
    public void A_roll_tells_each_step_and_its_end_once()
    {
        var number = Stage.Root.Add("Win").Add<IncreaseText>();
        var (steps, ends) = (new List<long>(), 0);
        (number.onUpdated, number.onCompleted) = (steps.Add, () => ends++);
        number.SetTo(10, 1);
        Stage.Advance(1.2);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10], steps);
        // A time of zero sets the number at once, and the end isn't told a second time. It takes
        // resetCompleted to have it told again, while isReset starts the roll from 0 instead of
        // from 4.
        number.SetTo(4, 0);
        Assert.Equal((4, 1), (number.display, ends));
        number.SetTo(3, 0.5f, resetCompleted: true, isReset: true);
        Assert.Equal(0, number.display);
        Stage.Advance(0.6);
        Assert.Equal((3, 2), (number.display, ends));
    }

    [Fact]
    public void A_roll_that_slows_down_does_not_leap_to_its_end()
    {
        var number = Stage.Root.Add("Win").Add(new IncreaseText { slowsDown = 0.2f });
        List<long> steps = [0];
        number.onUpdated = steps.Add;
        number.SetTo(9_168_000, 2);
        Stage.Advance(2.1);
        Assert.Equal(9_168_000, steps[^1]);
        // Neighbouring steps are subtracted to get the speed in each frame. No speed may exceed
        // the one before by more than 1, which leaves room for rounding. The list starts with 0 so
        // that the first step counts as well.
        var speeds = steps.Zip(steps.Skip(1), static (from, to) => to - from).ToList();
        Assert.All(speeds.Zip(speeds.Skip(1)), static pair => Assert.InRange(pair.Second, 0, pair.First + 1));
    }

    [Theory]
    [InlineData(0.5, "0 0 50 100")]
    [InlineData(9, "0 0 50 100")]
    public void A_roll_begins_when_it_can_be_seen_or_after_a_second(double faded, string shown)
    {
        var dialog = Stage.Root.Add("Dialog");
        var group = dialog.Add(new Group { Alpha = 0 });
        var number = dialog.Add("Win").Add<IncreaseText>();
        var begins = 0;
        number.onBegun = () => begins++;
        number.SetTo(100, 1);
        List<long> seen = [number.display];
        // The number is faded out at first, and must still be 0 when this wait ends: after 0.5
        // seconds, when the dialog is shown, or after the full second, when the roll begins
        // although nothing can be seen.
        Stage.Advance(Math.Min(faded, 1));
        seen.Add(number.display);
        if (faded < 1) group.Alpha = 1;
        Stage.Advance(0.5);
        // Rounds away the odd frame: anything from 48 to 57 becomes 50, half of the roll to 100.
        seen.Add((number.display + 2) / 10 * 10);
        Stage.Advance(0.6);
        seen.Add(number.display);
        Assert.Equal((shown, 1), (string.Join(" ", seen), begins));
    }

    [Fact]
    public void News_of_a_jackpot_that_stands_still_does_not_slow_its_number_down()
    {
        var number = Stage.Root.Add("Pool").Add<IncreaseText>();
        number.ShowPool(500_000, PoolCount.Anew, anew: true);
        // The same sum comes three times, 0.4 seconds apart. Were the pace worked out from these
        // repeats, the later rise of 600 would crawl. Instead it must gain 100 to 300 within one
        // second.
        for (var news = 0; news < 3; news++)
        {
            Stage.Advance(0.4);
            number.ShowPool(500_000, PoolCount.Grown);
        }
        Assert.Equal(500_000, number.display);
        number.ShowPool(500_600, PoolCount.Grown);
        Stage.Advance(1);
        Assert.InRange(number.display, 500_100, 500_300);
    }
}
