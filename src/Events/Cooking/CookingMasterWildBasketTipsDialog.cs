namespace Events.Cooking;

/// <summary>The wild baskets don't fill all dishes; it leads to where more are sold.</summary>
public sealed class CookingMasterWildBasketTipsDialog : EventNoticeDialog
{
    public void OnSetNeedCount(int count) =>
        Node.Write("ContentPanel/Text", CookingMasterWildBasketConfirmDialog.format.Replace("{0}", $"{count}"));
}
