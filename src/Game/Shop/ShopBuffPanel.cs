/*
 * Slides between sibling pages, with a dot lit for the current one. Created wires the buttons, but
 * Begin must follow once the pages exist, as it matches the dots to them and hides all pages but
 * one. Turn moves two pages by a tween, whose end runs OnShopBuffPanelMoveEnd to hide the page
 * that left and let taps through again.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Graphics;

namespace Game.Shop;

/// <summary>Turns through the children of "Pages", round and round. A tap while a page moves does nothing.</summary>
public sealed class ShopBuffPanel : Component
{
    const float Seconds = 0.3f;

    public int mNowIndex { get; private set; }
    public bool IsMoveing { get; private set; }

    IReadOnlyList<Node> Pages => Node.Find("Pages")!.Children;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "BtnNext", () => Turn(1));
        MonoFun.FindButtonAndSetOnClick(Node, "BtnPre", () => Turn(-1));
    }

    /// <summary>Once the pages are there.</summary>
    public void Begin()
    {
        var dots = Node.Find("Dots")!;
        while (dots.Children.Count < Pages.Count) dots.Add(Copy.Of(dots.Children[0]));
        foreach (var part in (ReadOnlySpan<string>)["BtnNext", "BtnPre", "Dots"])
            MonoFun.FindSceneObjectAndSetActive(Node, part, Pages.Count > 1);
        OnShopBuffPanelMoveEnd();
    }

    void Turn(int way)
    {
        if (IsMoveing) return;
        var leaving = Pages[mNowIndex];
        // Adding the count keeps the remainder from going negative: back from page 0 of 3 gives (0
        // - 1 + 3) % 3 = 2.
        mNowIndex = (mNowIndex + way + Pages.Count) % Pages.Count;
        var coming = Pages[mNowIndex];
        IsMoveing = coming.ActiveSelf = true;
        // Puts the coming page just outside the panel at once, not where its last move left it.
        Move(0);
        Tween.Run(0f, 1f, Seconds, Move, ActionCurve.EaseOutCubic, owner: this).Then(OnShopBuffPanelMoveEnd);

        void Move(float done)
        {
            leaving.AnchoredPosition = new Vector2(-way * done * Node.Size.X, 0);
            coming.AnchoredPosition = new Vector2(way * (1 - done) * Node.Size.X, 0);
        }
    }

    void OnShopBuffPanelMoveEnd()
    {
        IsMoveing = false;
        foreach (var (i, page) in Pages.Index()) page.ActiveSelf = i == mNowIndex;
        foreach (var (i, dot) in Node.Find("Dots")!.Children.Index())
            dot.Get<Image>()!.Alpha = i == mNowIndex ? 1 : 0.35f;
    }
}
