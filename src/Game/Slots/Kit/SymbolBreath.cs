using System.Numerics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>Lets the wild or the coin in its cell breathe; other symbols stand still.</summary>
public sealed class SymbolBreath : Component
{
    const float Swell = 0.03f, Period = 2.4f;

    [Child] BaseSymbolElement cell = null!;
    [Child("Symbol")] Node symbol = null!;

    int _value = int.MinValue;
    bool _breathes;

    protected override void Update()
    {
        if (cell.symbolValue != _value)
        {
            _value = cell.symbolValue;
            var info = cell.ReelContronller?.machineController.machineData.itemManager.elementInfos.GetValueOrDefault(_value);
            if (_breathes) symbol.Scale = Vector2.One;
            _breathes = info != null && (info.isWild || info.getBoolValue(ItemManager.IsLock, false));
        }
        if (_breathes) symbol.Scale = new(1 + Swell / 2 * (1 - MathF.Cos((float)(Stage.Clock.Time % Period) * MathF.Tau / Period)));
    }
}
