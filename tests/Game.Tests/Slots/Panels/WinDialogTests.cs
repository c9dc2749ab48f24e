using Engine.Graphics;
using Engine.Objects;
using Game.Actions;
using Game.Audio;
using Game.Data;
using Game.Dialogs;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI;

namespace Game.Tests.Slots.Panels;

public sealed class WinDialogTests : GameFixture
{
    T Open<T>(string name, long coins = 0) where T : UIDialog
    {
        var node = Templates.Load(name)!;
        var dialog = node.Get<T>()!;
        dialog.qmAction = new QMAction(new Dict { [SlotControllerConstants.bigWinCoin_Key] = coins }, null);
        Stage.Root.Add(node);
        return dialog;
    }

    static bool Sounds(string name) => AudioManager.Instance.FindAudio(name) is { Playing: true };

    [Theory]
    [InlineData("NiceWinDialog", "RollUp3")]
    [InlineData("MegaWinDialog", "RollUp2")]
    public void A_win_tier_counts_for_five_seconds_and_closes(string name, string sound)
    {
        var closed = 0;
        var dialog = Open<BigWinDialog>(name, 1_000_000);
        dialog.SetCoinsNumber(() => closed++);
        Stage.Advance(1);
        dialog.OnPointerClick();
        Stage.Advance(3);
        Assert.Equal((0, true), (closed, Sounds(sound)));
        Stage.Advance(1.2);
        Assert.Equal("1,000,000", dialog.Node.Get<Label>("ContentPanel/CoinPanel/WinCoinsText")!.Text);
        Assert.False(Sounds(sound));
        Stage.Advance(1);
        Assert.Equal(1, closed);
        Assert.False(dialog.Exists());
    }

    [Theory]
    [InlineData(1_000_000)]
    [InlineData(0)]
    public void A_tap_after_two_seconds_ends_the_counting(long coins)
    {
        var closed = 0;
        var dialog = Open<BigWinDialog>("BigWinDialog", coins);
        dialog.SetCoinsNumber(() => closed++);
        Stage.Advance(2.1);
        if (dialog.Exists()) dialog.OnPointerClick();
        Stage.Advance(1);
        Assert.Equal(1, closed);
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
        Assert.True(start.Exists());
        Assert.Empty(Errors);
    }
}
