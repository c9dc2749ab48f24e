namespace Events.DefendFarm;

/// <summary>One attack, played over the reels while they go on. It closes by itself.</summary>
public sealed class DefendFarmAlienDialog : UIDialog
{
    protected override bool HidesView => false;

    /// <param name="result">0 when the attack is beaten off, 1 when it takes a cow.</param>
    /// <param name="fence">Where the shot comes from.</param>
    public void Play(int result, Node? fence)
    {
        if (fence != null) Node.Find("DefendPanel/BeizerPath/Start")!.WorldPosition = fence.WorldPosition;
        PlayAlienAnimation(result switch { 0 => "play", 1 => "win", _ => "fail" });
        if (result == 1) this.After(1, static () => AudioEntity.Instance.PlayEffect("xi"));
    }

    public void PlayAlienAnimation(string trigger) => MonoFun.FindAnimatorSetTrigger(Node, "DefendPanel", trigger);
}
