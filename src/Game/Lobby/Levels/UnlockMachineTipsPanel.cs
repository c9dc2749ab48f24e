using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>After a level-up: the machines that the new level has opened.</summary>
public sealed class UnlockMachineTipsPanel : AniTipPanel
{
    [Child("Machines")] MachineIcon[] machines = [];

    List<MachineConfig> _opened = [];

    /// <summary>The machines up to this level have been told.</summary>
    int _told;

    /// <summary>It has asked for its turn since the last level.</summary>
    bool _asked;

    protected override void Created()
    {
        base.Created();
        _told = UserProfile.Instance.lv;
        Listen("OnLevelCloseMsg", () =>
        {
            List<MachineConfig> opened = [];
            for (var level = _told + 1; level <= UserProfile.Instance.lv; level++)
                opened.AddRange(DataConfigManager.GetInstance().GetNewUnlockMachineByLevel(level));
            if (_asked || opened.Count == 0) return;
            (_asked, _opened) = (true, opened);
            ShowAniTipsPane(ETipPanelType.UnlockMachine);
        });
        // The next level sweeps it away, and tells its machines too if they haven't been seen.
        Listen("LevelUpMag", () =>
        {
            _asked = false;
            if (open) CloseTipPanel();
        });
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        for (var i = 0; i < machines.Length; i++)
        {
            machines[i].Node.ActiveSelf = i < _opened.Count;
            machines[i].Init(_opened.ElementAtOrDefault(i)?.name);
        }
        MonoFun.FindTextAndSetText(Node, "Name", _opened is [var one] ? MachineArt.Of(one.name).Title : "IN THE LOBBY");
        this.After(1, () =>
        {
            if (open) _told = _opened.Max(static machine => machine.requiredLevel);
        });
    }
}
