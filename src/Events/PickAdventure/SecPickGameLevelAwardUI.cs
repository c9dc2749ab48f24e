using Engine.Animation;

namespace Events.PickAdventure;

/// <summary>The level's chest. When its award is due it comes to the middle and opens.</summary>
public sealed class SecPickGameLevelAwardUI : Component
{
    [Child("Box")] PlayAnimationMono mTreasureBoxAnimator = null!;

    bool _away;

    public Node? mSettlementPanel;

    protected override void Created()
    {
        Listen(SecPickMsg.Addition, () => mTreasureBoxAnimator.PlayAnimation("hit"));
        Listen(SecPickMsg.LevelAward, Open);
        // Not what the first urn finishes: that is seen first.
        if (SecPickGameManager.Instance.CheckLevelAward())
            this.LeadOn(1, static () => SecPickGameManager.Instance.CheckShowNodeAward());
    }

    void Open()
    {
        if (_away) return;
        _away = true;
        var box = mTreasureBoxAnimator.Node;
        box.SetParent(mSettlementPanel, keepPlace: true);
        mTreasureBoxAnimator.PlayAnimation("win");
        Stage.Bus.Send(SecPickMsg.LevelOver);
        Tween.Run(box.LocalPosition, default, 0.2, place => box.LocalPosition = place, owner: box);
        // The track beneath the level's window has its turn only when that has gone, and the award with it.
        this.LeadOn(0.5, static () =>
        {
            if (SecPickGameManager.Instance.CheckLevelAward())
                SecPickGameManager.Instance.OpenIndieGameLevelAwardDialog();
        });
        this.After(1.2, () =>
        {
            box.SetParent(Node, keepPlace: true);
            (box.LocalPosition, _away) = (default, false);
            mTreasureBoxAnimator.PlayAnimation("idle");
        });
    }
}
