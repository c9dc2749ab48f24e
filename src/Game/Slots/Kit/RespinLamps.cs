using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// The respins that are left, as lamps that go out. Between respins it tells how to win them; of several texts with ";"
/// between them, each shows for some seconds.
/// </summary>
public sealed class RespinLamps : Component
{
    const double Reading = 4, Fading = 0.2;

    [Child("Hint")] Node hint = null!;
    [Child("Hint/Text")] Label words = null!;
    [Child("Count")] Node count = null!;
    [Child("Count/Number")] Label number = null!;
    [Child("Count/Lamps")] Node lamps = null!;

    string[] _texts = [];

    protected override void Created()
    {
        _texts = words.Text.Split(';');
        words.Text = _texts[0];
        Listen<bool, int>(SlotControllerConstants.ShowRespinPanelMsg, Switch);
        Listen<int>(SlotControllerConstants.OnRespinTimesChanged, Show);
        Switch(false, 0);
        // One counter is enough; that of the bar goes on making its sound.
        Node.GetAbove<SlotController>()?.Node.Find("BottomBar/Respins")?.GetOrAdd<Group>().Alpha = 0;
    }

    protected override void Update()
    {
        if (_texts.Length < 2) return;
        var (turn, time) = Math.DivRem((long)(Stage.Clock.Time * 1000), (long)(Reading * 1000));
        words.Text = _texts[turn % _texts.Length];
        words.Node.GetOrAdd<Group>().Alpha = (float)Math.Min(1, Math.Min(time / 1000.0, Reading - time / 1000.0) / Fading);
    }

    void Switch(bool running, int left)
    {
        (hint.ActiveSelf, count.ActiveSelf) = (!running, running);
        Show(left);
    }

    void Show(int left)
    {
        if (!count.ActiveSelf) return;
        number.Text = $"{Math.Max(0, left)}";
        for (var i = 0; i < lamps.Children.Count; i++) lamps.Children[i].Get<Lamp>()?.Lit = i < left;
    }
}
