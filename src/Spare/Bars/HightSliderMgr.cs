using Game.UI.Bars;

namespace Spare.Bars;

/// <summary>A filling that grows upwards: the child "FillArea".</summary>
public sealed class HightSliderMgr : SmoothBar
{
    Node? _fill;

    /// <summary>Height of a full bar.</summary>
    public float MaxHeight;

    protected override float Part
    {
        get => MaxHeight == 0 ? 0 : MonoFun.GetRectTransformHeight(_fill) / MaxHeight;
        set => MonoFun.SetRectTransformHeight(_fill, MaxHeight * value);
    }

    public override bool IsValid()
    {
        if (!_fill.Exists()) _fill = Node.Find("FillArea");
        return _fill.Exists();
    }
}
