using Events.Clans.Chest;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Mission;

/// <summary>The club has reached a stage, and the player has helped.</summary>
public sealed class BrixaClanMissionSettlementDialog : ClanRewardDialog
{
    /// <summary>When all that the claim has brought has been shown: 1 the hat carnival's score.</summary>
    public static readonly HookTable<Dict> Collected = new("clan mission collected");

    protected override string ClaimButton => "ContentPanel/BtnCollect";

    protected override void Fill(AddRewards claim)
    {
        claim.parameter["index"] = GetLongByKey(claim.para, "index");
        claim.SetEventGroupCallBack(_ => Collected.Run(claim.parameter));
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", Awards);
    }
}
