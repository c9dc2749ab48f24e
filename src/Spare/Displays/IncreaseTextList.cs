/*
 * Writes one number, with thousand separators, to each label in a list.
 */
namespace Spare.Displays;

/// <summary>One number that shows in several places.</summary>
public class IncreaseTextList : IncreaseText
{
    public List<Label> mTextSizeAdapterList = [];

    /// <summary>
    /// The base method isn't called, so only the listed labels get the text.
    /// </summary>
    public override void SetText(long number)
    {
        var text = Utilities.ThousandSeparatorNumber(number);
        foreach (var label in mTextSizeAdapterList) MonoFun.SetTextWithEmpty_text(label, text);
    }
}
