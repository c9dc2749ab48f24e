using Game.Dialogs;

namespace Game.UI.Displays;

/// <summary>A dialog above which the gem counter stays visible until a second after it closes.</summary>
public class GemsCameraDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Stage.Bus.Send(GemsFlyBezierObject.GemsCameraOpen);
    }

    protected override void Gone()
    {
        base.Gone();
        var bus = Stage.Bus;
        Later.After(1, () => bus.Send(GemsFlyBezierObject.GemsCameraClose));
    }
}
