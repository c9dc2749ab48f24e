namespace Events.Bingo;

/// <summary>The tube with the last six balls, the newest first. Wild balls don't come through it.</summary>
public sealed class BingoGameCollectBallPanel : Component
{
    const int Slots = 6;

    /// <summary>The slot of the oldest ball is the next to be used.</summary>
    readonly Queue<BingoGameCollectedBallUI> mBingoGameCollectedBallUIQueue = [];

    protected override void Started()
    {
        var called = BingoGameManager.Instance.GetCollectedNumList();
        for (var i = Slots; i >= 1; i--)
        {
            if (Node.Get<BingoGameCollectedBallUI>($"CollectedBall_{i}") is not { } slot) continue;
            if (i <= called.Count) slot.Refresh(called[^i], "idle");
            mBingoGameCollectedBallUIQueue.Enqueue(slot);
        }
        Listen<int>(BingoMsg.Called, OnCalled);
    }

    void OnCalled(int number)
    {
        if (!mBingoGameCollectedBallUIQueue.TryDequeue(out var slot)) return;
        foreach (var older in mBingoGameCollectedBallUIQueue)
            if (older.currentAniTrigger is not ("hide" or "")) older.PlayAnimation("roll");
        slot.Refresh(number, "in");
        slot.Node.SiblingIndex = 0;
        mBingoGameCollectedBallUIQueue.Enqueue(slot);
        this.After(0.3f, () => BingoGameManager.Instance.PlaySound($"br_{number}"));
    }
}
