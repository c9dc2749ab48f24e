/*
 * Shows the present level's award over the level's dialog, which it closes after half a second.
 * Once the award is collected it sends SwitchLevel, on which the track moves to the level that the
 * manager then names.
 */
namespace Events.PickAdventure;

/// <summary>Collects a level's award; then the track moves on.</summary>
public sealed class SecPickGameLevelAwardDialog : EventRewardDialog
{
    public SecPickGameLevelAwardDialog() => point = "CollectSecPickGameLevelAward";

    public override void InitUI()
    {
        base.InitUI();
        Show(SecPickGameManager.Instance.GetNowLevelAwardListNode() ?? []);
        this.After(0.5, DialogManager.Close<SecPickGameLevelDIalog>);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        SecPickGameManager.Instance.TestCollectLevelAward(paid, failed);

    protected override void OnCollected() =>
        Later.After(0.3, static () => Stage.Current.Bus.Send(SecPickMsg.SwitchLevel));
}
