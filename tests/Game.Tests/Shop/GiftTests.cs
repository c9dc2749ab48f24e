/*
 * Tests the dialogs that hand the player a gift. Most tests open a dialog, with the gift's action
 * in its ButtonAction where it needs one, let the stage run for a second, press BtnAccept and read
 * the balance or the label. The stage's time moves only when a test advances it, so two taps in a
 * row fall into the same moment.
 */
using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Actions.Gifts;
using Game.Data;
using Game.Account;
using Game.Dialogs;

namespace Game.Tests.Shop;

public sealed class GiftTests : GameFixture
{
    /// <summary>
    /// The last case gives the gem dialog a coin action: the kinds don't match, so nothing is paid,
    /// yet the dialog still closes.
    /// </summary>
    [Theory]
    [InlineData("GiveCoinsDialog", "AddCoin", 700, 0)]
    [InlineData("WeekGiveCoinsDialog", "AddCoin", 700, 0)]
    [InlineData("HighPayGiveCoinsDialog", "AddCoin", 700, 0)]
    [InlineData("GiveRewardDialog", "AddRewards", 700, 0)]
    [InlineData("GiveGemsDialog", "AddGem", 0, 700)]
    [InlineData("GiveGemsDialog", "AddCoin", 0, 0)]
    public void A_gift_of_the_right_kind_is_paid_once(string dialog, string action, long coins, long gems)
    {
        UserProfile.Instance.MachineTestModle = true;
        var gift = new Dict { ["Type"] = action, ["Para"] = new Dict { ["Count"] = 700L } };
        new OpenDialog(new Dict { ["DialogName"] = dialog, ["ButtonAction"] = gift }, null).doAction();
        Stage.Advance(1);
        var accept = DialogManager.Instance.Showing.Single().Node.Get<Engine.Controls.Button>(
            "ContentPanel/BtnAccept")!;
        // The second tap comes before the stage moves on, while the button still exists. It must
        // not pay again, so the balance is 700 and not 1400.
        accept.Clicked.Raise();
        accept.Clicked.Raise();
        Stage.Advance(1);
        Assert.Equal((coins, gems), (UserProfile.Instance.coin, UserProfile.Instance.gems));
        Assert.True(accept.Destroyed);
    }

    /// <summary>
    /// The coins are accepted one second after opening. Half a second after the tap the dialog is
    /// still there, and its label must already read the full 700,000.
    /// </summary>
    [Fact]
    public void Who_takes_coins_that_still_count_up_reads_the_whole_sum()
    {
        var gift = new Dict { ["Type"] = "AddCoin", ["Para"] = new Dict { ["Count"] = 700_000L } };
        new OpenDialog(new Dict { ["DialogName"] = nameof(HighPayGiveCoinsDialog), ["ButtonAction"] = gift }, null)
            .doAction();
        Stage.Advance(1);
        InputService.Of(Stage).Click("ContentPanel/BtnAccept");
        Stage.Advance(0.5);
        var shown = DialogManager.Instance.Showing.Single().Node.Get<Label>("ContentPanel/CoinsText")!;
        Assert.Equal("700,000", shown.Text);
    }

    /// <summary>Without a support address the way to it is missing, and the other button takes the middle.</summary>
    [Fact]
    public void A_lone_button_hangs_in_the_middle_of_its_gift()
    {
        DialogManager.OpenAtOnce<HighPayGiveCoinsDialog>();
        Stage.Advance(1);
        var panel = DialogManager.Instance.Showing.Single().Node.Find("ContentPanel")!;
        Assert.False(panel.Find("BtnMail")!.Active);
        // The title marks the middle of the panel. The button may be off by half a unit at most.
        Assert.Equal(panel.Find("Title")!.WorldPosition.X, panel.Find("BtnAccept")!.WorldPosition.X, 0.5f);
    }

    /// <summary>
    /// The smallest bet is 1000 and the player has 500, so one payment makes 1500 and a second
    /// would make 2500. These taps go through the input, unlike the raised clicks above, and the
    /// dialog must be gone afterwards.
    /// </summary>
    [Fact]
    public void The_house_pays_the_smallest_bet_once()
    {
        Configure("{'Bets': {'Base': [{'bet': 1000, 'limitLV': 1}]}}");
        UserProfile.Instance.coin = 500;
        DialogManager.OpenAtOnce<GiveMinBetCoinsDialog>();
        Stage.Advance(1);
        var input = InputService.Of(Stage);
        input.Click("ContentPanel/BtnAccept");
        input.Click("ContentPanel/BtnAccept");
        Stage.Advance(1);
        Assert.Equal((1500, 0), (UserProfile.Instance.coin,
            DialogManager.Instance.Showing.Count(d => d is GiveMinBetCoinsDialog)));
    }
}
