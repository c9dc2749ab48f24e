using Engine.Animation;

namespace Game.Slots.Kit;

/// <summary>Something that lights up and goes out, by its clips "on" and "off".</summary>
public class Lamp : Component
{
    public bool Lit
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Running) Play();
        }
    }

    protected override void Shown()
    {
        if (Lit) Play();
    }

    void Play() => Get<Animator>()?.Trigger(Lit ? "on" : "off");
}
