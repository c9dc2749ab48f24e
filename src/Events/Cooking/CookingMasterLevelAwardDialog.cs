/*
 * Shows the level's awards and collects them through the manager's request in place of the base
 * dialog's. What opens next depends on whether a round award is due.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Collects a level's award, and leads on to the round's or to the map.</summary>
public sealed class CookingMasterLevelAwardDialog : EventRewardDialog
{
    public CookingMasterLevelAwardDialog() => (point, sound) = ("OnCollectCookingMasterLevelAward", "");

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundEffect(Kitchen.Bundle("LevelAward"), "level");
        Show(Kitchen.GetLevelAwardListNode());
        // Without coins among the awards the text reads 0.
        Node.Write("ContentPanel/CoinsPanel/CoinsText",
            Awards.FirstOrDefault(Rewards.IsCoins)?.GetCountInLongType() ?? 0);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        Kitchen.CollectLevelAwardRequest(paid, failed);

    protected override void OnCollected()
    {
        // With a round award due, the map waits until that dialog has had its turn, and NewRound
        // is sent in place of NewLevel; the map's level items answer both alike.
        if (!Kitchen.ShowRoundAward) Kitchen.OpenLevelDialog(static () => Send(CookingMsg.NewLevel));
        else Kitchen.OpenRoundAwardDialog(static () => Kitchen.OpenLevelDialog(static () => Send(CookingMsg.NewRound)));
    }
}
