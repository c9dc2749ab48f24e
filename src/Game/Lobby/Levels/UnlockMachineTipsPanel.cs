using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>
/// After a level-up: the machines that the new level has opened. What fast levels open may take several turns.
/// </summary>
public sealed class UnlockMachineTipsPanel : AniTipPanel
{
    [Child("Machines")] MachineIcon[] machines = [];

    /// <summary>New machines that the player hasn't read of.</summary>
    readonly List<MachineConfig> _untold = [];

    /// <summary>It is known what the levels up to this one have opened.</summary>
    int _level;

    Motion? _next;

    protected override void Created()
    {
        base.Created();
        _level = UserProfile.Instance.lv;
        Listen("OnLevelCloseMsg", () =>
        {
            while (_level < UserProfile.Instance.lv)
                _untold.AddRange(DataConfigManager.GetInstance().GetNewUnlockMachineByLevel(++_level));
            Tell();
        });
        // The next level sweeps it away, and tells its machines too if they haven't been seen.
        Listen("LevelUpMag", () =>
        {
            if (open) CloseTipPanel();
            _next?.Kill();
        });
    }

    void Tell()
    {
        if (!open && _untold.Count > 0) ShowAniTipsPane(ETipPanelType.UnlockMachine);
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        for (var i = 0; i < machines.Length; i++)
        {
            machines[i].Node.ActiveSelf = i < _untold.Count;
            machines[i].Init(_untold.ElementAtOrDefault(i)?.name);
        }
        MonoFun.FindTextAndSetText(Node, "Name", _untold is [var one] ? MachineArt.Of(one.name).Title : "IN THE LOBBY");
    }

    public override void OnTipPanelClose()
    {
        if (IsRead) _untold.RemoveRange(0, Math.Min(machines.Length, _untold.Count));
        base.OnTipPanelClose();
        _next = this.After(outAniDuration, Tell);
    }
}
