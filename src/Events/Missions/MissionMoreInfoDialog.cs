namespace Events.Missions;

/// <summary>The rules: a page each for the pass, the diamond challenge and the daily missions.</summary>
public sealed class MissionMoreInfoDialog : EventRulesDialog
{
    public void InitBrixaCardsRules(int imageIndex) => ShowPage(imageIndex);
}
