namespace Events.PickCard;

/// <summary>What the board's screens do alike.</summary>
static class PickGameViews
{
    /// <summary>Shows at a path what the last level brings beside its coins.</summary>
    public static void ShowLastBuff(this Node node, string path)
    {
        var buff = PickGameManager.Instance.GetLastLevelBuffNode();
        node.Switch(path, buff != null);
        node.Get<AwardItemUI>(path)?.AwardItemUIInit(buff);
    }
}
