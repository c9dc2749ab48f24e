namespace Events.PickAdventure;

/// <summary>Stone doors that close while the room behind them changes.</summary>
public sealed class SecPickGameCurtainPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        PlayAnimation("hide");
        Listen<Action?>(SecPickMsg.Curtain, covered =>
        {
            PlayAnimation("in");
            SecPickSound.Play("doors");
            AddDelayAction(0.5f, covered);
        });
    }
}
