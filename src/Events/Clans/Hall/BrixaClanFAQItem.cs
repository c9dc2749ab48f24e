/*
 * Each tap flips the row between its two heights, and the answer and the sign's plus or minus
 * follow.
 */
namespace Events.Clans.Hall;

/// <summary>A question whose answer unfolds in place.</summary>
public sealed class BrixaClanFAQItem : Component
{
    bool mIsExpand;

    /// <summary>The row's heights.</summary>
    public float mAxis, folded = 103;

    protected override void Created() => Node.OnCalmTap("", OnExpandBtnClicked);

    void OnExpandBtnClicked()
    {
        mIsExpand = !mIsExpand;
        Node.SetHeight(mIsExpand ? mAxis : folded);
        Node.Switch("ExpandContent", mIsExpand);
        Node.SetPicture("Sign/Icon", mIsExpand ? "icons/minus" : "icons/plus");
        // The list has to learn of the new height to place the rows below. A row outside a list
        // skips this.
        if (Get<ListRow>() is { List: { } list } row) list.Resized(row.Index);
    }
}
