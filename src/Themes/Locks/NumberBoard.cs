namespace Themes.Locks;

/// <summary>Spells the number as the reels stop, and tells what one point of it pays at the present bet.</summary>
public class NumberBoard : Component
{
    [Child("Number/Text")] Label number = null!;
    [Child("Point/Text")] Label point = null!;

    public void ShowPoint(MachineData data) =>
        point.Text = Utilities.ThousandSeparatorNumber((long)data.GetBaseWeight());

    public virtual void Show(string spelled, int times = 1)
    {
        number.Text = spelled == "" ? "–" : times > 1 ? $"{spelled} ×{times}" : spelled;
        if (spelled != "") MonoFun.FindAnimatorSetTrigger(Node, "Number", "hit");
    }
}
