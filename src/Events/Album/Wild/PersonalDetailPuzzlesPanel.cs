/*
 * Lists the kinds of puzzle pieces, each with its progress and a tap that opens the combine
 * dialog. The list is built at creation and rebuilt whole on each OnUpdatePuzzlesMsg, so no item
 * has to be updated in place.
 */
using Game.Profile;

namespace Events.Album.Wild;

/// <summary>The kinds of pieces that the player holds. A tap on one combines them.</summary>
public sealed class PersonalDetailPuzzlesPanel : Component
{
    protected override void Created()
    {
        Listen(PuzzlesManager.OnUpdatePuzzlesMsg, Refresh);
        Refresh();
    }

    void Refresh()
    {
        // The loop walks a copy, since destroying a node can change Children underneath it.
        foreach (var old in Node.Find("List")!.Children.ToArray()) old.DestroyNow();
        Node.Switch("EmptyPanel", PuzzlesManager.Instance.mPuzzlesCount == 0);
        foreach (var kind in PuzzlesManager.Instance.mPuzzlesList)
        {
            var item = Node.Spawn("List", "WildCardPuzzlesItem");
            item.Name = kind.type;
            item.Paint("Card", AlbumViews.Award(kind.Item).Picture);
            item.Paint("Piece", AlbumViews.Award(kind.type).Picture);
            item.Write("Text", kind.type.Replace("WildCardPuzzles", " Wild").ToUpperInvariant());
            item.Bar("Slider", Math.Min(1, (float)kind.count / Puzzles.Pieces), $"{kind.count} / {Puzzles.Pieces}");
            // Integer division counts whole sets: if a set took 10 pieces, 25 would give a badge
            // of 2, while the bar stays capped at full.
            item.Badge("RedPoint", kind.count / Puzzles.Pieces);
            item.OnTap("", () => BrixaCardGameManager.Instance.Open<WildPuzzlesCombineDialog>(combine =>
                combine.OnInitWildPuzzles(kind)));
        }
    }
}
