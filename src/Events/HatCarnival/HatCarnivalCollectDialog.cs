namespace Events.HatCarnival;

/// <summary>What the two reward dialogs share: a button that claims what is due on their tracks.</summary>
public abstract class HatCarnivalCollectDialog : ShowingUIDialog
{
    [Child("ContentPanel/BtnCollect")] Button BtnCollect = null!;
    Action? mOnCollectCallBack;
    bool _collected;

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
        MainButton = BtnCollect.Node;
        AddCloseOnClick(() =>
        {
            if (!_collected && !Hats.IsRequesting) GoOn();
        });
    }

    void Collect()
    {
        var awards = Tracks.SelectMany(Due).ToList();
        BtnCollect.Interactable = !Hats.Collect(Tracks, () =>
        {
            _collected = true;
            Rewards.Fly(BtnCollect.Node, awards);
            if (!Destroyed) Close();
        }, () =>
        {
            if (Destroyed) GoOn();
            else BtnCollect.Interactable = true;
        }, GoOn);
    }

    /// <summary>Whoever waits for the rewards goes on once, also when they are left for later.</summary>
    void GoOn()
    {
        var next = mOnCollectCallBack;
        mOnCollectCallBack = null;
        next?.Invoke();
    }
}
