namespace Themes.Locks;

/// <summary>The middle row burns through all free spins, which follow each other without a pause.</summary>
public class ZarevIduFreespinGame : FreespinGame
{
    /// <summary>The fixed symbols, over the reels.</summary>
    public Node? fixedRow;

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        machineController.dontDelayEnterFeatureGame = true;
        MonoFun.SetSceneObject_Active(fixedRow, true);
    }

    public override void OnQuitGame()
    {
        base.OnQuitGame();
        MonoFun.SetSceneObject_Active(fixedRow, false);
    }

    public override void OnSpinStart()
    {
        base.OnSpinStart();
        AudioEntity.Instance.PlayReelSpinEffect();
    }

    public override void OnSpinEnd() => AudioEntity.Instance.StopReelSpinEffect();
}
