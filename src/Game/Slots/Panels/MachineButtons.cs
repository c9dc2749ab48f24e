using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;

namespace Game.Slots.Panels;

/// <summary>
/// Buttons that rest during each spin grow a little darker; all of them turning gray and back again would flicker.
/// </summary>
static class MachineButtons
{
    const float Rest = 0.62f, Fade = 0.18f;

    public static void Switch(Button? button, bool on)
    {
        if (!button.Exists() || button.Interactable == on) return;
        button.ShowsOff = false;
        button.Interactable = on;
        Light(button, on);
    }

    /// <summary>It grows darker or bright again; what taps do is its own matter.</summary>
    public static void Light(Component button, bool on)
    {
        var look = button.Node.GetOrAdd<Group>();
        Tween.Run(look.Colour.R, on ? 1 : Rest, Fade, light => look.Colour = new(light, light, light, 1),
            owner: button);
    }
}
