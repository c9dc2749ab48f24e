namespace Themes.Cards;

/// <summary>
/// The hen house opens: the base grid makes way for the two coops, and comes back when their free spins are over.
/// </summary>
public sealed class RadizaVizorBonusGame : BonusGame
{
    /// <summary>What is seen outside the bonus, and in it.</summary>
    public List<Node> yard = [];

    public Node coops = null!;
    public RadizaVizorHenHouse henHouse = null!;
    public IncreaseText bingoText = null!;

    MachineGroupController Group => machineController.machineGroupController!;

    public override void TranIn() => ShowCoops(false);

    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        henHouse.PlayAnimation("win");
        Sounds.PlayBonusTriggerEffect();
        base.PlayWinBonusGameAnimation(callBack);
    }

    public override void OnEnterGame() =>
        MachineDialogs.Open(machineController, "RadizaVizorBonusGameStartDialog", this,
        _ => Sounds.PlayEffect("zodoruzorain"), () =>
        {
            OpenFreespinPanel();
            OnGameOver?.Invoke();
        });

    /// <summary>The base game gets new data, which takes card and hen house from their records.</summary>
    public void CloseFreespinPanel()
    {
        foreach (var grid in Group.featureMachines) grid.reelsAnimation.Stop();
        machineController.dataSwitch.SwitchNormalData();
        ShowCoops(false);
        Group.SetCurrentMachine(machineController.Node.Name, false, null, null);
        henHouse.PlayAnimation("idle");
        ((RadizaVizorReelAnimation)machineController.reelsAnimation).Refresh();
    }

    void OpenFreespinPanel()
    {
        var second = Group.featureMachines[1];
        machineController.machineGameState.autoRun = false;
        machineController.dataSwitch.SwitchFreespinData();
        second.dataSwitch = ((RadizaVizorGameAMachineData)Data).BMachineData.dataSwitch;
        second.dataSwitch.machineGameState = second.machineGameState;
        ShowCoops(true);
        Group.SetCurrentMachine(RadizaVizorGameAMachineData.Set, true, null, null);
        foreach (var grid in Group.featureMachines) ((RadizaVizorReelAnimation)grid.reelsAnimation).Refresh();
        bingoText.SetTo(0, 0);
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    void ShowCoops(bool shown)
    {
        Fade.Switch(coops, shown);
        foreach (var node in yard) Fade.Switch(node, !shown);
    }
}
