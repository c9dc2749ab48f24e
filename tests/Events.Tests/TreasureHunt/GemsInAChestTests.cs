/*
 * Opens a chest for gems in two ways and checks that the board shows the price gone at once and
 * the gems won after they are collected. The same steps serve both cases; the arguments name the
 * button that is tapped and the dialog that asks.
 */
using Engine.Graphics;
using Events.TreasureHunt;
using Game.Account;
using Server.Events.TreasureHunt;
using Server.Features;

namespace Events.Tests.TreasureHunt;

/// <summary>A chest that is opened for 45 gems holds 8.</summary>
public sealed class GemsInAChestTests
{
    /// <summary>
    /// The first case buys a locked chest while another counts down, the second buys the one that
    /// is counting down.
    /// </summary>
    [Theory]
    [InlineData("Slot1/Box/LockPanel", "TreasureHunterGameSlotGemsBoxDialog")]
    [InlineData("Slot0/Box/CountDownPanel/BtnBuy", "UseGemsCommonDialog")]
    public void They_are_shown_when_they_are_collected(string chest, string question) => PlayedGame.Run(
        Seat.Seasoned with { Level = 35, Gems = 100, Events = ["TreasureHunt"] }, game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!.Boxes = [Box(0), Box(1)]);
            game.Restart();
            game.CloseDialogs();
            TreasureHunterGameManager.Instance.OpenIndieGameMainPanelDialog();
            game.Meet<TreasureHunterGameMainPanelDialog>();
            // Both cases need this countdown: one buys it short, and the other finds the lock in
            // use and so is asked for gems.
            game.Click("Slot0/Box/LockPanel");
            game.Until(() => game.Shows("Slot0/Box/CountDownPanel"));
            game.Wait(0.3);
            game.Click(chest);
            game.Click(question + "/ContentPanel/BtnAccept");
            game.Until(() => game.Shows("TreasureHunterGameTreasureBoxAwardDialog"));
            // The player already owns the eight gems, but the board must still show 55 while the
            // award is open.
            Assert.Equal(100 - 45, Shown(game));
            game.Click("TreasureHunterGameTreasureBoxAwardDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            Assert.Equal(UserProfile.Instance.gems, Shown(game));
            Assert.True(UserProfile.Instance.gems > 100 - 45);
        });

    static HeldBox Box(int slot) => new() { Slot = slot, Type = TreasureHuntRules.Box + "B" };

    /// <summary>
    /// The first dialog is the board, which lies under the award. A text with separators, such as
    /// 1,000, would fail to parse.
    /// </summary>
    static long Shown(PlayedGame game) =>
        long.Parse(game.Dialogs[0].Node.Find("Top/Currency/Text")!.GetBelow<Label>()!.Text);
}
