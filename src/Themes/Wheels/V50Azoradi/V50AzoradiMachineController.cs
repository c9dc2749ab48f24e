using Themes.Progress;

namespace Themes.Wheels.V50Azoradi;

/// <summary>The ring over the dial's middle goes out while the dial is nudged.</summary>
public class V50AzoradiMachineController : MachineController
{
    public Node? mSymbolLight;

    /// <summary>Flashes over each drum as it stops.</summary>
    public ReelMarks? mSpinLight;

    public override void OnReelStop(BaseReel baseReel)
    {
        mSpinLight?.At(baseReel.IndexOfDisplay).Replay();
        base.OnReelStop(baseReel);
    }

    public void OnRunUpDownStart() => Fade.Out(mSymbolLight);

    public void OnRunUpDownEnd()
    {
        if (machineData is V50AzoradiMachineData { freespinCount: > 0 }) AudioEntity.Instance.PlayEffect("Blink3");
        Fade.In(mSymbolLight);
    }
}
