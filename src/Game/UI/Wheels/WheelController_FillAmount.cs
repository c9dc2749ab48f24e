using Engine.Graphics;
using Game.Slots.Data;

namespace Game.UI.Wheels;

/// <summary>A wheel whose wedges are as wide as their weights say. It stops anywhere within the wedge.</summary>
public class WheelController_FillAmount : PrizeWheel<int>
{
    Action<Image, int>? _changeItem;
    float _offset;

    /// <summary>One for each wedge, in order.</summary>
    public List<Image> items = [];

    /// <summary>Degrees for each unit of weight.</summary>
    public float angel = 3.6f;

    /// <param name="ChangeItem">Gets the picture and the weight; without it, pictures are filled to half the
    /// wedge.</param>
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
