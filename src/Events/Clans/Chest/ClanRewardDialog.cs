using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chest;

/// <summary>A reward that the server keeps until the "ButtonAction" of its event claims it.</summary>
public abstract class ClanRewardDialog : UIDialog
{
    /// <summary>Null when the event has nothing to claim; then the button only closes.</summary>
    protected AddRewards? ClaimAction { get; private set; }

    protected List<AwardNode> Awards { get; private set; } = [];

    protected abstract string ClaimButton { get; }

    public static long CoinsOf(IEnumerable<AwardNode> awards) =>
        awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType());

    public override void InitUI()
    {
        base.InitUI();
        ClanViews.Play("award");
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        if (GetDictionaryValue(qmAction?.para, "ButtonAction") is { } entry)
            ClaimAction = QMActionManager.getInstance().CreateQMAction(entry) as AddRewards;
        Node.OnceOnTap(ClaimButton, _ => Collect());
        if (ClaimAction == null) return;
        Awards = AwardNodeManager.RewardObjectListToAwardNode(ClaimAction.reward);
        Fill(ClaimAction);
    }

    protected abstract void Fill(AddRewards claim);

    void Collect()
    {
        if (ClaimAction is not { } claim)
        {
            ForceClose();
            return;
        }
        var button = Node.Find(ClaimButton)!;
        claim.eventID = qmAction!.eventID;
        claim.SetOwnerName(button.Name);

        // The coins fly when the balance has them.
        claim.SetRequestCallBack((_, paid) =>
        {
            var flies = paid && Rewards.Fly(button, Awards);
            if (!Destroyed) this.After(flies ? 1 : 0, ForceClose);
        });
        claim.doAction();
        this.After(5, ForceClose);
    }
}
