namespace Events.PickCard;

/// <summary>Invites to the board, with the level reached and what the last one brings.</summary>
public sealed class PickGameActivityDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var level = PickGameManager.Instance.LevelIndex;
        Node.Write("ContentPanel/Text",
            $"You are at level {level}. Find the crystal ball in each, and the last adds this:");
        Node.ShowLastBuff("ContentPanel/BuffImage");
    }
}
