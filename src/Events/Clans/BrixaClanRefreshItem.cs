namespace Events.Clans;

/// <summary>The row at a list's end that shows when the list is pulled beyond it.</summary>
public sealed class BrixaClanRefreshItem : Component
{
    public enum Status { None, WaitRelease, WaitLoad, Loaded }

    [Child("Root")] Node mRoot = null!;
    [Child("Root/Text")] Label mText = null!;
    [Child("Root/Waiting")] Node mWaitingIcon = null!;

    /// <param name="text">Null keeps the screen's.</param>
    public void Show(Status status, float height, string? text = null)
    {
        (mRoot.ActiveSelf, mWaitingIcon.ActiveSelf) = (status != Status.None, status == Status.WaitLoad);
        mText.Text = text ?? mText.Text;

        // While it is pulled it lies outside the list, whose end mustn't move under the finger.
        Node.SetHeight(status is Status.WaitLoad or Status.Loaded ? height : 0);
    }
}
