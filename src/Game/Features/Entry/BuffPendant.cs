using Engine.Animation;
using Game.Actions;
using Game.Actions.Activities;
using Game.Features.Kit;

namespace Game.Features.Entry;

/// <summary>
/// Beside the reels, a buff that comes with purchases. Without the buff it is locked and leads to the promotion; it
/// goes when both are over.
/// </summary>
public abstract class BuffPendant : PendantItem
{
    const float TipTime = 2;

    bool _open, _locked, _tipShows;

    protected abstract PlainEvent Promotion { get; }
    protected abstract BuffItem? Buff { get; }
    protected virtual bool IsOffered => Promotion.IsOn;

    protected virtual bool Runs => Buff != null;

    /// <summary>Writes the figures of the running buff.</summary>
    protected abstract void Fill(BuffItem buff);

    /// <summary>Writes what its invitation doesn't say by itself.</summary>
    protected virtual void FillOffer() { }

    protected abstract void OnClick();

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "", OnClick);
        Listen<bool>("IsBuyRequest", _ => Refresh());
        Listen("TriggerMachineStatusSettlementMsg", Refresh);
        Listen<string>(ActivityDataManager.ActivityEndTime, _ => Refresh());
        Refresh();
    }

    protected void Refresh()
    {
        if (Runs && _locked)
        {
            ComeOut();
            if (Node.Find("UnLock") is { } face)
                Tween.Run(1.4f, 1f, 0.4, size => face.Scale = new(size), ActionCurve.EaseOutBack, owner: this);
        }
        _locked = !Runs;
        _open = Runs;
        MonoFun.FindSceneObjectAndSetActive(Node, "UnLock", _open);
        MonoFun.FindSceneObjectAndSetActive(Node, "Lock", !_open);
        if (!_open)
        {
            FillOffer();
            return;
        }
        Fill(Buff!);
        CountdownText.Start(Node, "UnLock/TimeBG/Text", Buff!.GetExpireDateTime());
    }

    protected override void Update()
    {
        if (_open != Runs)
        {
            // The server settles a buff when it is asked about it.
            if (_open) new BuffRequest().Send();
            Refresh();
        }
        if (!_open && Buff == null && !IsOffered) Node.Destroy();
    }

    protected static void ComeOut() => Stage.Current.Bus.Send(PendantSlotMachine.ComeOutMsg);

    protected void ShowTip()
    {
        if (_tipShows) return;
        _tipShows = true;
        MonoFun.FindAnimatorSetTrigger(Node, "UnLock/Tips", "in");
        this.After(TipTime, () =>
        {
            _tipShows = false;
            MonoFun.FindAnimatorSetTrigger(Node, "UnLock/Tips", "out");
        });
    }
}
