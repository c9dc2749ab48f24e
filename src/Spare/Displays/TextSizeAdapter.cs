using Engine.Graphics;

namespace Spare.Displays;

/// <summary>
/// Writes texts, coins for the most part, into its label, and makes the letters smaller the more there are.
/// </summary>
public class TextSizeAdapter : Component
{
    /// <summary>
    /// So many letters fit at <see cref="mSize"/>. Below 1, both are taken from the label as it comes.
    /// </summary>
    public int mLength = 12, mSize = 32;

    /// <summary>Short texts may grow, up to <see cref="mMaxSize"/>.</summary>
    public bool mCanOverSize;
    public int mMaxSize = 32;

    Label? mText;

    public virtual void SetText(string? strText)
    {
        mText ??= Get<Label>();
        if (mText == null) return;
        if (mSize < 1) mSize = (int)FontSize.Of(mText);
        if (mLength < 1) mLength = Math.Max(1, mText.Text.Length);
        mMaxSize = Math.Max(mMaxSize, mSize);
        mText.Text = strText ?? "";
        if (mText.Text != "") mText.Size = MonoFun.SetTextAutoSize(mText, mLength, mSize, mMaxSize, mCanOverSize);
    }

    /// <param name="style">A text style, which brings its font.</param>
    public virtual void SetFont(string style)
    {
        if (mText != null) mText.Style = style;
    }

    public string GetText() => mText?.Text ?? "";

    public void SetThousandSeparatorNumberText(long coins) => SetText(Utilities.ThousandSeparatorNumber(coins));
    public void SetAbbreviateNumberText(long coins) => SetText(Utilities.AbbreviateNumber(coins));
    public void SetAbbreviateNumberWithOneFText(long coins) => SetText(Utilities.AbbreviateNumberWithOneF(coins));
    public void SetAbbreviateNumberNoFText(long coins) => SetText(Utilities.AbbreviateNumberNoF(coins));
    public void SetCoinsTextWithDollarPrefix(long coins) =>
        SetText(Utilities.ThousandSeparatorNumberWithDollarPrefix(coins));
    public void SetThousandSeparatorCoinsTextWithDollarPrefix(long coins) => SetCoinsTextWithDollarPrefix(coins);
}
