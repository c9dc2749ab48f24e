/*
 * Writes the puzzle count to the tab's red point, once at creation and again whenever PuzzlesMsg
 * is sent.
 */
namespace Game.Profile.Panels;

/// <summary>Counts the complete puzzles on their tab.</summary>
public sealed class PersonalDetailBtnPuzzles : Component
{
    protected override void Created()
    {
        Listen(PersonalDetailDialog.PuzzlesMsg, Refresh);
        Refresh();
    }

    void Refresh() => Node.Get<RedPointUI>("RedPoint")?.RefreshUI(ProfileNeighbours.PuzzlesRedPoint());
}
