/*
 * Checks the dialogs that announce wins: when they start counting, what a tap or an early close
 * does, and how sound and music follow. Open puts a dialog on the stage with its coins, the test
 * then starts it through the dialog's own method, and Stage.Advance moves through its phases.
 * Where two displays share one sum, Counted is what has been counted elsewhere and Counting is
 * told what is still left. Both are set before the counting starts.
 */
using System.Globalization;
using Engine.Graphics;
using Engine.Objects;
using Engine.Timing;
using Game.Actions;
using Game.Audio;
using Game.Data;
using Game.Dialogs;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI;
using Game.UI.Displays;

namespace Game.Tests.Slots.Panels;

public sealed class WinDialogTests : GameFixture
{
    T Open<T>(string name, long coins = 0) where T : UIDialog
    {
        var node = Templates.Load(name)!;
        var dialog = node.Get<T>()!;
        // The coins travel in the action's parameters. They are set before the node joins the
        // stage, so code that runs when the dialog appears already finds them.
        dialog.qmAction = new QMAction(new Dict { [SlotControllerConstants.bigWinCoin_Key] = coins }, null);
        Stage.Root.Add(node);
        return dialog;
    }

    /// <summary>
    /// False both for a sound that is unknown to the manager and for one that has stopped.
    /// </summary>
    static bool Sounds(string name) => AudioManager.Instance.FindAudio(name) is { Playing: true };

    [Theory]
    [InlineData("NiceWinDialog", "RollUp3", 3.84)]
    [InlineData("MegaWinDialog", "RollUp2", 7.68)]
    public void A_win_tier_lets_the_reels_be_seen_counts_stands_and_closes(string name, string sound, double seconds)
    {
        var closed = 0;
        var dialog = Open<BigWinDialog>(name, 1_000_000);
        // Starts the dialog; the action given here runs once it has closed.
        dialog.SetCoinsNumber(() => closed++);
        var number = dialog.Node.Get<Label>("ContentPanel/CoinPanel/WinCoinsText")!;
        Stage.Advance(1.2);
        Assert.Equal(("0", false), (number.Text, Sounds(sound)));
        // This tap comes while the number is still 0 and must not shorten anything: just before
        // the end of the count the number is still below the full sum.
        dialog.OnPointerClick();
        Stage.Advance(seconds - 0.1);
        Assert.Equal((0, true), (closed, Sounds(sound)));
        Assert.InRange(long.Parse(number.Text, NumberStyles.AllowThousands, null), 990_000, 999_999);
        // The full sum stands silently for a while before the dialog goes; the remaining 0.8
        // seconds take in the closing.
        Stage.Advance(1.2);
        Assert.Equal(("1,000,000", false, 0), (number.Text, Sounds(sound), closed));
        Stage.Advance(0.8);
        Assert.Equal((1, false), (closed, dialog.Exists()));
    }

    [Fact]
    public void One_tap_shows_the_whole_win_and_the_next_collects_it()
    {
        var closed = 0;
        var dialog = Open<BigWinDialog>("BigWinDialog", 1_000_000);
        dialog.SetCoinsNumber(() => closed++);
        Stage.Advance(2.1);
        // By now the count is running, so the tap completes it and leaves the dialog open. Only
        // the second tap closes.
        dialog.OnPointerClick();
        Stage.Advance(0.5);
        Assert.Equal(("1,000,000", 0), (dialog.Node.Get<Label>("ContentPanel/CoinPanel/WinCoinsText")!.Text, closed));
        dialog.OnPointerClick();
        Stage.Advance(0.35);
        Assert.Equal(1, closed);
    }

    [Theory]
    [InlineData(1_000_000)]
    [InlineData(0)]
    public void With_nothing_left_to_count_it_goes_after_a_second_and_asks_for_nothing(long coins)
    {
        var closed = 0;
        var dialog = Open<BigWinDialog>("MegaWinDialog", coins);
        // Everything has been counted elsewhere, which includes the case of 0 coins. No button is
        // offered, and the dialog goes by itself between 0.9 and 1.4 seconds.
        dialog.Counted = coins;
        dialog.SetCoinsNumber(() => closed++);
        Stage.Advance(0.9);
        Assert.Equal((0, false), (closed, dialog.Node.Find("BtnAccept")!.Active));
        Stage.Advance(0.5);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void What_another_dialog_has_counted_isnt_counted_again()
    {
        var (closed, told) = (0, new List<long>());
        var dialog = Open<BigWinDialog>("UltimateWinDialog", 1_000_000);
        (dialog.Counted, dialog.Counting) = (940_000, told.Add);
        dialog.SetCoinsNumber(() => closed++);
        var number = dialog.Node.Get<Label>("ContentPanel/CoinPanel/WinCoinsText")!;
        Stage.Advance(1.25);
        Assert.Equal("940,000", number.Text);
        // Of 1,000,000 there are 940,000 counted already, so the count starts there, and the one
        // message so far tells the remaining 60,000.
        Assert.Equal([60_000], told);
        Stage.Advance(2.6);
        // When the sum is complete the last message says that 0 is left, though the dialog still
        // stands to be read.
        Assert.Equal(("1,000,000", 0, 0), (number.Text, told[^1], closed));
        Stage.Advance(1.7);
        Assert.Equal(1, closed);
    }

    [Theory]
    [InlineData("FreespinEndDialog")]
    [InlineData("RespinEndDialog")]
    [InlineData("JackpotWinDialog")]
    [InlineData("BonusCashDialog")]
    public void A_sum_whose_counting_is_cut_short_can_be_read_before_its_dialog_closes(string name)
    {
        var (dialog, closed) = (Open<UIDialog>(name), 0);
        (dialog as IFreespinEndDialog)?.SetFreespinNum(10, 5_000_000, true);
        (dialog as IWinCoinDialog)?.SetWinCoin(5_000_000, true);
        (dialog as JackpotWinDialog)?.Show(5_000_000, 3);
        (dialog as BonusCashDialog)?.AwardCoinsRollUp(5_000_000);
        dialog.AddCloseOnClick(() => closed++);
        Stage.Advance(1);
        var number = dialog.Node.GetBelow<IncreaseText>(hidden: false)!.Get<Label>()!;
        // Makes sure that the count is still running, as closing would otherwise cut nothing
        // short.
        Assert.NotEqual("5,000,000", number.Text);
        dialog.Close();
        Assert.Equal("5,000,000", number.Text);
        Stage.Advance(0.5);
        // Closing completes the number at once but holds the dialog open for more than half a
        // second, and the close action still runs only once.
        Assert.Equal(UIDisplayState.Normal, dialog.MUIDisplayState);
        Stage.Advance(0.5);
        Assert.Equal((1, false), (closed, dialog.Exists()));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1, 1, 999_999)]
    [InlineData(3.8, 1_000_000, 1_000_000)]
    [InlineData(5, 1_000_001, 3_999_999)]
    public void A_multiplied_jackpot_shows_all_of_it_whenever_it_is_collected(double seconds, long least, long most)
    {
        var (dialog, left) = (Open<JackpotWinDialog>("JackpotWinDialog"), new List<long>());
        (dialog.Whole, dialog.Counting) = (4_000_000, left.Add);
        dialog.Show(1_000_000, 3);
        // The three cases collect during the first count, between the two counts (3.8 is just
        // before 4) and during the multiplied count.
        dialog.After(4, dialog.Multiply);
        Stage.Advance(seconds);
        // Whole minus what is left gives the amount shown so far, for instance 4,000,000 -
        // 3,000,000 = 1,000,000 when the first count is done.
        Assert.InRange(4_000_000 - left[^1], least, most);
        dialog.Close();
        Stage.Advance(0.5);
        // Even when closed before the multiplying began, the dialog ends on the whole 4,000,000.
        Assert.Equal(("4,000,000", 0), (dialog.WinCoins!.Get<Label>()!.Text, left[^1]));
        Stage.Advance(1);
        Assert.False(dialog.Exists());
        // What is left may stay equal or shrink from one message to the next, but must not grow.
        Assert.Equal(left.OrderDescending(), left);
    }

    [Fact]
    public void Music_steps_back_for_a_win_and_what_was_silent_stays_so()
    {
        AudioManager.Instance.PlayMusicAudio("Background_BaseGame");
        AudioManager.Instance.PlayMusicAudio("Wheel_bgm", volume: 0);
        // Lists the loudness of the playing music, volume times share, with one decimal and a
        // point in any culture.
        string Heard() => string.Join(" ", AudioManager.Instance.MusicAudioSourceQueue.Where(p => p.Playing)
            .Select(p => FormattableString.Invariant($"{p.Volume * p.Share:0.0}")));
        var dialog = Open<BigWinDialog>("BigWinDialog", 100);
        dialog.SetCoinsNumber(null);
        Stage.Advance(1);
        Assert.Equal("0.1 0.0", Heard());
        // Destroyed without being closed first; the music must still come back, and the silent one
        // must stay at 0.0.
        dialog.Node.Destroy();
        Stage.Advance(1);
        Assert.Equal("1.0 0.0", Heard());
    }

    [Fact]
    public void Feature_dialogs_show_their_numbers_and_end_their_sound_when_closed_early()
    {
        var start = Open<FreespinStartDialog>("FreespinStartDialog");
        start.SetFreespinNum(12);
        Assert.Equal("12", start.Node.Get<Label>("Animation/ContentPanel/Text")!.Text);
        var more = Open<FreespinAppendDialog>("FreespinAppendDialog");
        more.SetFreespinNum(5);
        Assert.Equal("+5", more.numText!.Text);
        var end = Open<FreespinEndDialog>("FreespinEndDialog");
        end.SetFreespinNum(12, 5_000_000, true);
        Stage.Advance(1);
        Assert.True(Sounds("RollUp2"));
        end.Close();
        Stage.Advance(1);
        Assert.False(end.Exists());
        Assert.False(Sounds("RollUp2"));
        // Closing one dialog leaves the others open.
        Assert.True(start.Exists());
        Assert.Empty(Errors);
    }
}
