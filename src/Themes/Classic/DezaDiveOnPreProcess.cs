namespace Themes.Classic;

/// <summary>Pearl Lift: announces the first respin, and counts the others down.</summary>
public class DezaDiveOnPreProcess : OnPreRunProcess
{
    public Node? respinPanel;

    /// <summary>Its children are lamps, one for each respin.</summary>
    public Node? lamps;

    public override void PlayAnimation()
    {
        if (!machineController.machineData.isFirstExeFeatrue)
        {
            OnGameEnd();
            return;
        }
        Fade.Show(respinPanel);
        Sounds.PlayRespin1Effect();
        Light(int.MaxValue);
        this.After(Duration, OnGameEnd);
    }

    public override void OnGameEnd()
    {
        Fade.Out(respinPanel);
        var respin = machineController.machineGameState.currentIsRespin;
        Light(respin ? machineController.machineData.awardProcess.lfht + 1 : 0);
        base.OnGameEnd();
    }

    void Light(int left)
    {
        for (var i = 0; i < lamps?.Children.Count; i++) lamps.Children[i].Get<Lamp>()!.Lit = i < left;
    }
}
