using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>After a level-up: the machines that the new level has opened.</summary>
public sealed class UnlockMachineTipsPanel : AniTipPanel
{
    [Child("Machines")] MachineIcon[] machines = [];

    List<MachineConfig> _opened = [];

    protected override void Created()
    {
        base.Created();
        Listen("OnLevelCloseMsg", () =>
        {
            if (DataConfigManager.GetInstance()
                .GetNewUnlockMachineByLevel(UserProfile.Instance.lv) is not [_, ..] opened)
                return;
            _opened = opened;
            ShowAniTipsPane(ETipPanelType.UnlockMachine);
        });
        // The next level sweeps it away. Until it is closed, it couldn't come again for that one.
        Listen("LevelUpMag", () =>
        {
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
    }
}
