/*
 * Adds a chest's share to the manager's addition as soon as the dialog is shown, without waiting
 * for the player to collect; collecting only announces that the chest has closed.
 */
namespace Events.Bingo;

/// <summary>A chest has raised the level's coins.</summary>
public sealed class BingoGameAdditionAwardDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        // Without a BingoAddition award the inherited display stands and the addition stays as it
        // was.
        if (awards.FirstOrDefault(static award => award.Type == "BingoAddition") is not { } share) return;
        BingoGameManager.Instance.AddNowLevelAddition(share.GetCount());
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Text",
            $"{Utilities.TestPercentString(share.GetCount())} BIGGER");
    }

    protected override void OnCollected() => Stage.Current.Bus.Send(BingoMsg.ChestClosed, 1f);
}
