namespace Events.PickAdventure;

/// <summary>The great chest at the track's end, with what it holds.</summary>
public sealed class SecPickGameFinalAwardUI : Component
{
    [Child("Box")] PlayAnimationMono? mTreasureBoxAnimator = null;

    public CommonAwardPanel? IndieGameAwardPanel;

    static SecPickGameManager Manager => SecPickGameManager.Instance;

    protected override void Created()
    {
        Listen(SecPickMsg.SwitchRound, () => mTreasureBoxAnimator?.PlayAnimation("idle"));
        Listen(SecPickMsg.FinalAward, () =>
        {
            mTreasureBoxAnimator?.PlayAnimation("open");
            this.LeadOn(1, static () => Manager.OpenIndieGameFinalAwardDialog());
        });
        IndieGameAwardPanel?.RefreshUI(Manager.GetFinalAwardList());
        // What isn't due yet has its own way here, and would open twice.
        if (Manager.GetLevelCount() < Manager.mNowLevel) this.LeadOn(1, static () => Manager.CheckFinalAward());
    }
}
