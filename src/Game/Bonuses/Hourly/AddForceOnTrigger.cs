using System.Numerics;
using Game.Dialogs;

namespace Game.Bonuses.Hourly;

/// <summary>A ball that the drum's blower pushes up, as hard as the dialog around it says.</summary>
public class AddForceOnTrigger : Component
{
    /// <summary>Pixels a second.</summary>
    public Vector2 Velocity { get; set; }

    public void OnTriggerEnter()
    {
        var strength = Node.GetAbove<GravityOverrideUIDialog>()?.AddForceValue
            ?? Node.GetAbove<LotteryGamePayDialog>()?.AddForceValue ?? 0;
        Velocity += new Vector2(0, strength * LotteryDrum.Metre / 3);
    }
}
