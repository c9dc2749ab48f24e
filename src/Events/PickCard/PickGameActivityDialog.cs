namespace Events.PickCard;

/// <summary>Invites to the board, with the level reached and what the last one brings.</summary>
public sealed class PickGameActivityDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Text",
            $"You are at level {PickGameManager.Instance.LevelIndex}. Find the crystal ball in each, and the last adds this:");
        Node.ShowLastBuff("ContentPanel/BuffImage");
    }
}
