namespace Themes.Locks;

/// <summary>The middle row burns through all free spins, the first of which follows at once.</summary>
public class ZarevIduFreespinGame : FreespinGame
{
    /// <summary>The fixed symbols, over the reels.</summary>
    public Node? fixedRow;

    public bool IsEnterGame { get; private set; }

    public override void OnEnterGame()
    {
        IsEnterGame = true;
        base.OnEnterGame();
        machineController.dontDelayEnterFeatureGame = true;
        MonoFun.SetSceneObject_Active(fixedRow, true);
    }

    public override void OnQuitGame()
    {
        IsEnterGame = false;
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
