namespace Themes.Links;

/// <summary>Free spins are won, and chips go onto the reels.</summary>
public sealed class ChipsAddedDialog : UIDialog, IFreespinDialog
{
    [Child("Animation/ContentPanel/Title")] Label title = null!;
    [Child("Animation/ContentPanel/AddedChips")] Node chips = null!;

    public void SetFreespinNum(int spinNum) => title.Text = $"{spinNum} FREE SPINS!";

    /// <summary>Writes amounts on them that may come at this bet.</summary>
    public void ShowChips(MachineData data)
    {
        var values = data.itemManager.elementInfos.Values.Select(symbol => symbol.getFloatValue(ItemManager.TB, 0))
            .Where(v => v > 0).ToList();
        foreach (var text in chips.GetAllBelow<Label>())
            text.Text = Utilities.AbbreviateNumber(
                Math.Round(values[Stage.Random.Next(values.Count)] * data.GetBaseWeight()));
    }
}
