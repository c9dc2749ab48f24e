/*
 * Plays spins whose records are written by hand and checks what follows a win: the lines shown in
 * turn, the wait before an automatic spin, and the count-up of the win text. Observers write into
 * the fixture's Heard list, and Taken returns its text and empties it, so a check sees just what
 * came since the last one. At the bet of 1,000 used here, a credit is worth 50 coins.
 */
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class WinTests : MachineFixture
{
    const string Rows = "Plum Cherry Lemon Pear Grapes/Cherry Lemon Plum Grapes Pear/Lemon Plum Cherry Peach Melon";

    // Tells which line shows, and when.
    sealed class Told(List<string> heard) : ReelsAnimation
    {
        public Told() : this([]) { }

        public override void PlayUnDrawLineAnimation(int lineIndex) => heard.Add($"line {lineIndex}");
    }

    /// <summary>
    /// Gives each cell, a reel and a position, one low-win animation, so axs is as long as sxs.
    /// </summary>
    static EffectInfos.SymbolAnimation Award(int line, double value, params int[][] cells) =>
        new() { lx = line, v = value, j = -1, sxs = [.. cells],
            axs = [.. cells.Select(_ => (int)AnimationState.WinLowCoins)] };

    [Fact]
    public void Winning_lines_show_in_turn_until_the_next_spin()
    {
        Open(set: configs => configs.Node.Add(new Told(Heard)));
        Draw((Rows, record =>
        {
            record.lwb = 3;
            record.effs.sAni = [Award(2, 40, [0, 0], [1, 0]), Award(-1, 20, [2, 1]), Award(5, 1, [0, 9])];
        }), (Rows, null));
        Spin();
        // A line with a cell that isn't there is left out.
        var lines = Machine.reelsAnimation.awardLines;
        // 40 and 20 credits at 50 coins make 2,000 and 1,000; the third award names position 9,
        // which reel 0 lacks.
        Assert.Equal([2000L, 1000L], lines.Select(line => line.v));
        Assert.Equal([Machine.Reels[0].positionMap[0], Machine.Reels[1].positionMap[0]], lines[0].awardElement);
        Until(() => Heard.Count == 1);
        Assert.InRange(Until(() => Heard.Count == 2), 1.4, 1.5);
        Assert.InRange(Until(() => Heard.Count == 3), 1.4, 1.5);
        Assert.Equal("line 2 line -1 line 2", Taken());
        Scene.DoSpin();
        Assert.Empty(lines);
        // Covers the gap of 1.4 to 1.5 between two lines, so a rotation still running would be
        // heard.
        Stage.Advance(1.5);
        Assert.Equal("", Taken());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(3, 1.4, 2)]
    [InlineData(0.5, 0.4, 0.7)]
    public void An_automatic_spin_waits_for_the_shown_line_unless_that_pays_less_than_the_bet(double bets, double least,
        double most)
    {
        Open(set: configs => configs.Node.Add(new Told(Heard)));
        void Win(AwardProcess record)
        {
            record.lwb = bets;
            record.effs.sAni = [Award(2, 40, [0, 0], [1, 0]), Award(5, 20, [2, 1])];
        }
        Draw((Rows, null), (Rows, Win), (Rows, null));
        // Meant for the next spin alone, whatever that follows.
        Machine.dontDelayEnterFeatureGame = true;
        State.autoRun = true;
        Scene.DoSpin();
        Until(() => Heard.Count > 0);
        // The first spin wins nothing, the second shows its line and the start of the third ends
        // the measured wait: 3 bets hold it for a line's full turn, 0.5 bets for less.
        Assert.InRange(Until(() => State.totalSpinTime == 3), least, most);
        Assert.Equal("line 2", Taken());
    }

    [Theory]
    [InlineData(3, "0+3000")]
    [InlineData(5, "NiceWinDialog 0+5000")]
    [InlineData(60, "ColossalWinDialog 0+60000")]
    public void A_win_counts_up_once_also_when_its_dialog_cannot_open(double bets, string heard)
    {
        Open();
        Stage.Bus.Listen<float, long, long, bool>("OnChangeWinText", (_, from, win, _) => Heard.Add($"{from}+{win}"));
        Draw((Rows, record =>
        {
            record.lwb = bets;
            record.effs.sAni = [Award(0, bets * 20, [0, 0])];
        }));
        Scene.DoSpin();
        Assert.Equal("0+0", Taken());
        Until(() => !State.spinning);
        Assert.Equal(heard, Taken());
    }
}
