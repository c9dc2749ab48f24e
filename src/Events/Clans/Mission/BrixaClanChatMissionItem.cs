using static Events.Clans.ClanViews;

namespace Events.Clans.Mission;

/// <summary>The same strip above the chat, with the task set into its description.</summary>
public sealed class BrixaClanChatMissionItem : BrixaClanMissionPanel
{
    protected override string Describe(string task) =>
        Clan.BrixaClanMissionDescText.Contains('#')
            ? Clan.BrixaClanMissionDescText.Replace("#", $" {task} ") : base.Describe(task);
}
