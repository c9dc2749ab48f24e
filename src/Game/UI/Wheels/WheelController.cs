using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

/// <summary>Writes a wedge's label in the owner's own form.</summary>
public delegate void ChangeTextDelegate(Label label, double value);

/// <summary>A wheel whose owner may write the labels.</summary>
public abstract class LabelledWheel<T> : PrizeWheel<T> where T : struct
{
    ChangeTextDelegate? _changeText;

    public virtual void SetWheelData(RandomStrip<T> randomStrip, float m = 1, ChangeTextDelegate? ChangeText = null)
    {
        _changeText = ChangeText;
        SetTable(randomStrip, m);
    }

    protected override bool WriteOwn(Label label, double value)
    {
        _changeText?.Invoke(label, value);
        return _changeText != null;
    }
}

public class WheelController : LabelledWheel<int>;

public class WheelController_Long : LabelledWheel<long>;

public class WheelController_Float : LabelledWheel<float>;

public class WheelControllerTextMesh_Long : WheelController_Long;

/// <summary>A wheel on which some wedges are marked.</summary>
public class WheelController_Flag : PrizeWheel<int>
{
    Action<Label, double, bool>? _changeText;

    /// <param name="ChangeText">Gets the label, the value and the mark.</param>
    public virtual void SetWheelData(RandomStrip<int> randomStrip, float m = 1, Action<Label, double, bool>? ChangeText = null)
    {
        _changeText = ChangeText;
        SetTable(randomStrip, m);
    }

    protected override void Write(int index) => ChangeUIInfo(index, wheelElements!.GetValue(index), wheelElements.GetFlag(index));

    public void ChangeUIInfo(int index, double value, bool f)
    {
        if (_changeText == null) ChangeUIInfo(index, value);
        else if (Text(index) is { } label) _changeText(label, value, f);
    }
}

/// <summary>A wheel whose wedges are as wide as their weights say. It stops anywhere within the wedge.</summary>
public class WheelController_FillAmount : PrizeWheel<int>
{
    Action<Image, int>? _changeItem;
    float _offset;

    /// <summary>One for each wedge, in order.</summary>
    public List<Image> items = [];

    /// <summary>Degrees for each unit of weight.</summary>
    public float angel = 3.6f;

    /// <param name="ChangeItem">Gets the picture and the weight; without it, pictures are filled to half the wedge.</param>
    public virtual void SetWheelData(RandomStrip<int> randomStrip, Action<Image, int>? ChangeItem = null)
    {
        _changeItem = ChangeItem;
        SetTable(randomStrip, 1);
    }

    protected override void Write(int index)
    {
        if (items.ElementAtOrDefault(index).Living() is not { } item) return;
        var weight = wheelElements!.weightDatas[index].weight;
        if (_changeItem != null) _changeItem(item, weight);
        else
            foreach (var image in item.Node.GetAllBelow<Image>())
                if (image.Node.ActiveSelf) image.FillAmount = weight * 0.5f / 100;
    }

    protected override float Target => base.Target + _offset;

    public override void StartRoll()
    {
        var half = Count == 0 ? 0 : angel * (wheelElements!.weightDatas[(int)awardIndex % Count].weight / 2);
        _offset = (Stage.Random.NextSingle() * 2 - 1) * half;
        base.StartRoll();
    }
}
