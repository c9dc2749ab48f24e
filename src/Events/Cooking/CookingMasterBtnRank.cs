/*
 * Shows the place held by CookingMasterData, on creation and at each CookingMsg.Ranks; place 0
 * means unranked and shows NotRank instead of the number.
 */
namespace Events.Cooking;

/// <summary>The door to the leaderboard, with the player's place.</summary>
public sealed class CookingMasterBtnRank : EventDoor
{
    protected override void Created()
    {
        base.Created();
        Listen(CookingMsg.Ranks, RefreshRank);
        RefreshRank();
    }

    public void RefreshRank()
    {
        var rank = CookingMasterData.Instance.myRank;
        Node.Switch("NotRank", rank == 0);
        Node.Switch("Text", rank != 0);
        Node.Write("Text", rank);
    }
}
