/*
 * Makes sure that very large prizes fit on their plates, by building three dialogs and writing a
 * long amount into each.
 */
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;

namespace Game.Tests.UI;

public class PrizePlateTests : GameFixture
{
    [Theory]
    [InlineData("StampItDialog", "Prize", "Prize/Amount", "86,040,000,000")]
    [InlineData("CookingMasterLevelWheelDialog", "Prize", "Prize/Amount", "1,200,000,000")]
    [InlineData("CashBackBigWinWheelMainDialog", "Prize/Foot", "Prize/Sum", "600,000,000,000")]
    public void The_coins_of_high_levels_stay_on_their_plate(string screen, string on, string row, string amount)
    {
        var panel = Stage.Root.Add(ScreenLibrary.Of(Stage).Build(screen)!).Find("ContentPanel")!;
        var (plate, coins) = (panel.Find(on)!, panel.Find(row)!);
        coins.Get<Label>("Text")!.Text = amount;
        // The row is laid out anew for the longer text in this step, so measuring earlier would
        // give the old places.
        Stage.Step();
        // A part's left edge may go no further than the plate's right edge less the part's own
        // width.
        Assert.All(coins.Children, part =>
            Assert.InRange(Left(part), Left(plate), Left(plate) + plate.Size.X - part.Size.X));

        static float Left(Node node) => node.ToWorld(node.Corner).X;
    }
}
