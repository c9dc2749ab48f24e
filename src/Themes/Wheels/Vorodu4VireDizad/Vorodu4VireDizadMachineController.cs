namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// The group: it has no reels, starts those of its stages, and has stopped when the last of them has.
/// </summary>
public class Vorodu4VireDizadMachineController : MachineController
{
    /// <summary>The four positions, and last the large machine.</summary>
    public List<Vorodu4VireDizadGameController> mGameControllers = [];

    int _running;

    public Vorodu4VireDizadMachineData Group => (Vorodu4VireDizadMachineData)machineData;

    IEnumerable<Vorodu4VireDizadGameController> Playing => Group.Playing.Select(position => mGameControllers[position]);

    public override void Layout() { }

    public override void CreateDataCallBack()
    {
        foreach (var (position, stage) in mGameControllers.Index()) stage.InitReels(this, position);
        ShowStages();
    }

    public override void ReelsStartRun()
    {
        PlayStartSounds();
        (State, _running) = (GameState.RUNNING, Playing.Count());
        foreach (var stage in Playing) stage.Machine.Replay(OnRollEnd);
    }

    public override void StopRun()
    {
        base.StopRun();
        foreach (var stage in Playing) stage.Machine.StopRun();
    }

    public void StopAnimation()
    {
        foreach (var stage in Playing) stage.Machine.reelsAnimation.Stop();
    }

    /// <summary>After the rules have changed who plays where.</summary>
    public void ShowStages()
    {
        foreach (var stage in mGameControllers) stage.Node.ActiveSelf = Playing.Contains(stage);
        foreach (var stage in Playing) stage.ShowMachine();
    }

    void OnRollEnd()
    {
        if (--_running > 0) return;
        AudioEntity.Instance.StopReelSpinEffect();
        CheckState();
    }
}
