namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>A text of a free-spin dialog that reads otherwise for super free spins.</summary>
public sealed class RizirozOzorIredAzorSuperText : Component
{
    public string super = "";

    protected override void Created()
    {
        if (FreespinReelType.FreespinReelValue == 1) MonoFun.SetText_text(Get<Label>(), super);
    }
}
