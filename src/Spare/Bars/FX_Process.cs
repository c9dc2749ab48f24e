namespace Spare.Bars;

/// <summary>An effect that rides along a bar.</summary>
public sealed class FX_Process : Component
{
    public float parentWidth;
    public Node? fxTransfm;

    public void SetProcess(float process) => MonoFun.SetRectTransformPosX(fxTransfm, parentWidth * process);
}
