namespace Game.Lobby;

/// <summary>Answers a tap on the level: what is missing to the next one, and what that brings.</summary>
public sealed class LevelUpInfoTipPanel : AniTipPanel
{
    /// <summary>While one of these runs, its own tip answers.</summary>
    internal static readonly string[] Boosters = ["LevelBlast", "DoubleXp", "BoostMe", "LevelUpFaster"];

    bool isOpening;

    protected override void Created()
    {
        base.Created();
        Listen("ClickLevelPanelMsg", OnClickLevelPanelMsg);
    }

    void OnClickLevelPanelMsg()
    {
        if (open) CloseTipPanel();
        else if (!isOpening && !Array.Exists(Boosters, BuffDataManager.Instance.CheckBuffExistByKey))
        {
            isOpening = true;
            ShowAniTipsPane(ETipPanelType.LevelXp);
        }
    }

    public override void OpenTipPanel()
    {
        var needed = (long)Math.Ceiling(UserProfile.Instance.GetCurrentLevelRequireExp());
        MonoFun.FindTextAndSetText(Node, "NextLevelNeedXP", Utilities.ThousandSeparatorNumber(needed));
        MonoFun.FindTextAndSetText(Node, "Coins/Text",
            Utilities.ThousandSeparatorNumber(GroupConfig.levelData.awardcoin));
        base.OpenTipPanel();
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        isOpening = false;
    }
}
