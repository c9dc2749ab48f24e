using Events.Clans.Chest;

namespace Events.Clans.Mission;

/// <summary>The mission has ended short of its first stage: those who helped get coins.</summary>
public sealed class BrixaClanMissionUnfinishedDialog : ClanRewardDialog
{
    protected override string ClaimButton => "ContentPanel/BtnCollect";

    protected override void Fill(AddRewards claim) => Node.Write("ContentPanel/CoinsText/Text", CoinsOf(Awards));
}
