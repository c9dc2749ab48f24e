/*
 * Checks that TextSizeAdapter writes a text into its label and gives longer numbers smaller
 * letters, within the limit of mMaxSize.
 */
using Engine.Graphics;
using Engine.Objects;
using Game.UI.Displays;
using Spare.Displays;

namespace Game.Tests.UI;

public class TextSizeTests
{
    /// <summary>
    /// The label starts at 99, so 40 in the fourth row comes from mMaxSize, while the empty text
    /// leaves the size as it was.
    /// </summary>
    [Theory]
    [InlineData("1,234,567", false, 32)]
    [InlineData("12,345,678,901", false, 27)]
    [InlineData("123,456,789,012,345,678", false, 16)]
    [InlineData("1,2345", true, 40)]
    [InlineData("", false, 99)]
    public void Long_numbers_get_smaller_letters(string text, bool mayGrow, float size)
    {
        using var stage = new Stage(seed: 1);
        var label = stage.Root.Add("label").Add(new Label { Text = "before", Size = 99 });
        label.Node.Add(new TextSizeAdapter { mCanOverSize = mayGrow, mMaxSize = 40 }).SetText(text);
        Assert.Equal((text, size), (label.Text, label.Size));
    }
}
