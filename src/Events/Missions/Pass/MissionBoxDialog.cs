namespace Events.Missions.Pass;

/// <summary>The chest behind the track, with the coins that it has gathered.</summary>
public sealed class MissionBoxDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var pass = MissionPassManager.Instance;
        Node.Write("ContentPanel/CoinsText",
            $"{Utilities.ThousandSeparatorNumber(pass.mPlayerMissionChest.reward)} COINS");
        Node.Switch("ContentPanel/Lock", !pass.IsMissionChallengeDone());
    }
}
