namespace Game.Shop;

/// <summary>Turns through the children of "Pages", round and round.</summary>
public sealed class ShopBuffPanel : Component
{
    public int mNowIndex { get; private set; }

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "BtnNext", () => Show(mNowIndex + 1));
        MonoFun.FindButtonAndSetOnClick(Node, "BtnPre", () => Show(mNowIndex - 1));
    }

    public void Show(int index)
    {
        var pages = Node.Find("Pages")!.Children;
        if (pages.Count == 0) return;
        mNowIndex = (index + pages.Count) % pages.Count;
        foreach (var (i, page) in pages.Index()) page.ActiveSelf = i == mNowIndex;
        foreach (var arrow in (ReadOnlySpan<string>)["BtnNext", "BtnPre"])
            MonoFun.FindSceneObjectAndSetActive(Node, arrow, pages.Count > 1);
    }
}
