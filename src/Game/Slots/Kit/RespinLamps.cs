using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>The respins that are left, as lamps that go out. Between respins it tells how to win them.</summary>
public sealed class RespinLamps : Component
{
    [Child("Count")] Node count = null!;
    [Child("Count/Number")] Label number = null!;
    [Child("Count/Lamps")] Node lamps = null!;

    protected override void Created()
    {
        Listen<bool, int>(SlotControllerConstants.ShowRespinPanelMsg, Switch);
        Listen<int>(SlotControllerConstants.OnRespinTimesChanged, Show);
        Switch(false, 0);
        // One counter is enough; that of the bar goes on making its sound.
        Node.GetAbove<SlotController>()?.Node.Find("BottomBar/Respins")?.GetOrAdd<Group>().Alpha = 0;
    }

    void Switch(bool running, int left)
    {
        Node.Turn("Hint", !running);
        Node.Turn("Count", running);
        Show(left);
    }

    void Show(int left)
    {
        if (!count.ActiveSelf) return;
        number.Text = $"{Math.Max(0, left)}";
        for (var i = 0; i < lamps.Children.Count; i++) lamps.Children[i].Get<Lamp>()?.Lit = i < left;
    }
}
