using Game.Slots.Bonus;

namespace Game.Slots.Kit;

/// <summary>
/// Things to open in a scene above the reels. Whichever the player taps shows the next prize of those that the spin has
/// drawn; after the last one the others show what they hid, and the win is counted up.
/// </summary>
public abstract class PickBoardGame : CameraMoveBonusGame
{
    /// <summary>Its children are the picks left, as things to count.</summary>
    [Child("Left/Keys")] protected Node? picksLeft;

    /// <summary>From a pick until the next may be made.</summary>
    public float pickTime = 0.3f;

    public string pickSound = "bonuspick";

    /// <summary>What is open may be tapped again, and then shows the next prize.</summary>
    public bool repicks;

    List<PickPrize> _prizes = [];
    Motion? _unattended;
    bool _waiting;

    protected List<PickItem> Items { get; private set; } = [];

    /// <summary>Those that the player has opened, in order.</summary>
    protected List<PickItem> Picked { get; } = [];

    /// <summary>What the picks bring, in order.</summary>
    protected abstract List<PickPrize> Prizes();

    /// <summary>What the others hid; those for which there is nothing stay closed.</summary>
    protected virtual List<PickPrize> Missed() => [];

    /// <summary>As the player is to see it: without those that are still to be won.</summary>
    protected virtual int PicksLeft(int made) => _prizes.Count - made;

    /// <summary>A pick has opened. Flights and meters go here; <paramref name="next"/> lets the game go on.</summary>
    protected virtual void OnPicked(PickItem item, int index, Action next) => this.After(pickTime, next);

    /// <summary>Everything has been shown.</summary>
    protected virtual void OnAllPicked() => ShowBonusCashDialog();

    public override void TranIn()
    {
        base.TranIn();
        Items = Node.GetAllBelow<PickItem>();
        foreach (var item in Items) item.Button.Clicked.Add(() => Pick(item));
        Await(false);
    }

    public override void OnEnterGame()
    {
        _prizes = Prizes();
        Picked.Clear();
        foreach (var item in Items) item.Close();
        ShowPicksLeft();
        MoveUp();
        this.After(MoveTime, Next);
    }

    void Pick(PickItem item)
    {
        if (!_waiting || item.Prize != null && !repicks) return;
        Await(false);
        if (Picked is [.., var last]) last.PlayAnimation("opened");
        item.Reveal(_prizes[Picked.Count]);
        Picked.Add(item);
        Sounds.PlayEffect(pickSound);
        ShowPicksLeft();
        OnPicked(item, Picked.Count - 1, Next);
    }

    void Next()
    {
        var closed = Items.FindAll(static item => item.Prize == null);
        if (Picked.Count < _prizes.Count && closed.Count > 0)
        {
            Await(true);
            _unattended = WhenUnattended(() => Pick(closed[closed.Count / 2]), 2);
            return;
        }
        this.After(0.6, () =>
        {
            foreach (var (item, prize) in closed.Zip(Missed())) item.Reveal(prize, "missed");
            this.After(1.6, OnAllPicked);
        });
    }

    void Await(bool waiting)
    {
        _waiting = waiting;
        _unattended?.Kill();
        foreach (var item in Items) item.Button.Enabled = waiting && (item.Prize == null || repicks);
    }

    void ShowPicksLeft()
    {
        var left = PicksLeft(Picked.Count);
        for (var i = 0; i < picksLeft?.Children.Count; i++)
            MonoFun.FindAnimatorSetTrigger(picksLeft.Children[i], "", i < left ? "on" : "off");
    }
}
