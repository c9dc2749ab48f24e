namespace Events.HatCarnival;

/// <summary>What the two reward dialogs share: a button that claims what is due on their tracks.</summary>
public abstract class HatCarnivalCollectDialog : ShowingUIDialog
{
    [Child("ContentPanel/BtnCollect")] Button BtnCollect = null!;
    Action? mOnCollectCallBack;

    protected static HatCarnivalManager Hats => HatCarnivalManager.Instance;
    protected abstract string[] Tracks { get; }

    protected static List<AwardNode> Due(string track) => Hats.GetRewards(track, Hats.GetDueSteps(track));

    /// <summary>One award of each kind, for the rewards of several steps.</summary>
    protected static List<AwardNode> Summed(List<AwardNode> awards) => [.. awards.GroupBy(static award => award.Type)
        .Select(static kind =>
        {
            kind.First().Count = kind.Sum(static award => award.Count);
            return kind.First();
        })];

    public void SetOnCollectCallBack(Action? callBack) => mOnCollectCallBack = callBack;

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("award");
        BtnCollect.Clicked.Add(Collect);
        AddCloseOnClick(() =>
        {
            if (!Hats.IsRequesting) GoOn();
        });
    }

    void Collect()
    {
        var (awards, after) = (Tracks.SelectMany(Due).ToList(), mOnCollectCallBack);
        BtnCollect.Interactable = !Hats.Collect(Tracks, () =>
        {
            mOnCollectCallBack = null;
            if (Destroyed) return;
            Rewards.Fly(BtnCollect.Node, awards);
            Close();
        }, () => BtnCollect.Living()?.Interactable = true, after);
    }

    /// <summary>Whoever waits for the rewards goes on also when they are left for later.</summary>
    void GoOn() => mOnCollectCallBack?.Invoke();
}
