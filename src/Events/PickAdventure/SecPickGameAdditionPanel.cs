namespace Events.PickAdventure;

/// <summary>By how much finds have raised the level's coins; away while they haven't.</summary>
public sealed class SecPickGameAdditionPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Listen(SecPickMsg.Addition, RefreshUI);
        RefreshUI();
    }

    public void RefreshUI()
    {
        var addition = SecPickGameManager.Instance.addition;
        PlayAnimation(addition == 0 ? "hide" : "normal");
        Node.Write("Text", Utilities.TestPercentString((float)addition));
    }
}
