/*
 * Land starts a landing by setting _landed to 0, and Update carries it to 1 in half a second while
 * it scales the symbol. Update also notices a new symbol value and looks up whether that symbol
 * breathes. Both motions are summed into one scale, and high ranks get a gleam that follows the
 * landing.
 */
using System.Numerics;
using Engine.Graphics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// How a symbol moves in its cell: it lands as hard as its rank is high; wilds and coins then breathe.
/// </summary>
public sealed class SymbolBreath : Component
{
    const float Swell = 0.03f, Period = 2.4f, Landing = 0.5f;

    /// <summary>By rank: how far it is squashed.</summary>
    static readonly float[] Weights = [0.05f, 0.09f, 0.13f, 0.2f, 0.2f];

    [Child] BaseSymbolElement cell = null!;
    [Child("Symbol")] Node symbol = null!;

    int _value = int.MinValue;
    bool _breathes, _moved;
    float _landed = 1;
    SymbolRank _rank;
    Gleam? _gleam;

    public void Land(SymbolRank rank)
    {
        (_rank, _landed) = (rank, 0);
        if (rank < SymbolRank.Special || cell.staticImage is not { } image) return;
        _gleam ??= image.Node.Add("Gleam").Stretch().Add<Gleam>();
        _gleam.Picture = cell.ReelContronller.elementConfigs.GetNormalSprite(cell.symbolValue)?.Picture ?? "";
    }

    protected override void Update()
    {
        if (cell.symbolValue != _value)
        {
            _value = cell.symbolValue;
            var info = cell.ReelContronller?.machineController.machineData.itemManager.elementInfos.GetValueOrDefault(
                _value);
            _breathes = info != null && (info.isWild || info.getBoolValue(ItemManager.IsLock, false));
            // A new symbol ends a landing under way, but not one that Land has just set to 0.
            if (_landed > 0) _landed = 1;
        }
        var moves = _breathes || _landed < 1;
        // One more pass after the motion ends brings the scale back to 1.
        if (!moves && !_moved) return;
        _moved = moves;
        _landed = MathF.Min(1, _landed + Clock.Step / Landing);
        _gleam?.At = _rank >= SymbolRank.Special ? _landed : 0;
        var breath = _breathes ? Swell / 2 * (1 - MathF.Cos((float)(Stage.Clock.Time % Period) * MathF.Tau / Period))
            : 0;
        // Three half waves that fade out: at _landed 1/6 and weight 0.2 it is 0.2 * 1 * 0.69 =
        // 0.14, so without breath the symbol is 1.08 wide and 0.86 high.
        var squash = Weights[(int)_rank] * MathF.Sin(_landed * 3 * MathF.PI) * (1 - _landed) * (1 - _landed);
        symbol.Scale = new Vector2(1 + breath + squash * 0.6f, 1 + breath - squash);
    }
}
