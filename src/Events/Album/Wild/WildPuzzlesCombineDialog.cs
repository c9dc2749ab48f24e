/*
 * Lets the player choose how many items to make from one kind of piece, and sends the request.
 * OnInitWildPuzzles works out the limit and wires the buttons, and each change of the count goes
 * through SetCountText. The dialog closes when the request ends, whether or not it succeeded.
 */
using Game.Profile;

namespace Events.Album.Wild;

/// <summary>Asks how many wild cards the pieces are to make.</summary>
public sealed class WildPuzzlesCombineDialog : UIDialog
{
    int currentCount, _most;

    public void OnInitWildPuzzles(Puzzles kind)
    {
        _most = kind.count / Puzzles.Pieces;
        Node.Paint("ContentPanel/Hero", AlbumViews.Award(kind.Item).Picture);
        foreach (var side in new[] { "Left", "Right" })
            Node.Paint("ContentPanel/" + side, AlbumViews.Award(kind.type).Picture);
        Node.Write("ContentPanel/Text",
            $"You have {kind.count} piece{(kind.count == 1 ? "" : "s")}. "
                + $"{Puzzles.Pieces} make one {AlbumViews.Award(kind.Item).InWords()}.");
        Node.OnTap("ContentPanel/BtnMin", () => SetCountText(1));
        Node.OnTap("ContentPanel/BtnSub", () => SetCountText(currentCount - 1));
        Node.OnTap("ContentPanel/BtnAdd", () => SetCountText(currentCount + 1));
        Node.OnTap("ContentPanel/BtnMax", () => SetCountText(_most));
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            // Only close stays usable, so the count can't be sent twice while the request runs.
            foreach (var button in Node.GetAllBelow<Button>()) button.Interactable = button == BtnClose;
            new PuzzlesRequest(kind.Item, currentCount, () =>
            {
                // The player may have closed the dialog before the request ended.
                if (!Destroyed) ForceClose();
            }).Send();
        });
        SetCountText(1);
    }

    void SetCountText(int count)
    {
        // The upper limit wins over the lower: with _most at 3, asking for 4 gives 3 and 0 gives
        // 1, but with _most at 0 the count is 0 and accept is disabled.
        currentCount = Math.Min(_most, Math.Max(1, count));
        Node.Write("ContentPanel/Count", $"{currentCount}");
        Node.Enable("ContentPanel/BtnAccept", currentCount > 0);
        foreach (var less in new[] { "BtnMin", "BtnSub" }) Node.Enable("ContentPanel/" + less, currentCount > 1);
        foreach (var more in new[] { "BtnMax", "BtnAdd" }) Node.Enable("ContentPanel/" + more, currentCount < _most);
    }
}
