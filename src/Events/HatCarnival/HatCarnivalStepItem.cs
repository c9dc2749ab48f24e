namespace Events.HatCarnival;

/// <summary>A piece of one step that is ticked off when its reward has been collected.</summary>
public abstract class HatCarnivalStepItem : PlayAnimatorMono
{
    public int index;

    protected static HatCarnivalManager Hats => HatCarnivalManager.Instance;
    protected virtual bool Collected => Hats.CheckFreeRewardStatusByIndex(index);

    /// <summary>The trigger until then.</summary>
    protected abstract string Waiting { get; }

    protected override void Created()
    {
        base.Created();
        PlayAnimation(Collected ? "done" : Waiting);
        Listen(HatCarnivalManager.CollectMsg, () =>
        {
            if (Collected && currentAniTrigger is not ("done" or "win")) PlayAnimation("win");
        });
    }

    protected void ShowRewards(string track) => AwardRow.Fill(Node, "AwardPanel", Hats.GetRewards(track, index));
}
