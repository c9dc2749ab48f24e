namespace Engine.Controls;

static class Spring
{
    /// <summary>
    /// Brings a value to rest at a target without swinging past it, in about 1.5 times <paramref name="time"/>.
    /// </summary>
    public static float Step(float value, ref float velocity, float target, float time, float step)
    {
        var pull = 2 / MathF.Max(time, 0.0001f);
        float away = value - target, rush = velocity + pull * away, fade = MathF.Exp(-pull * step);
        var left = (away + rush * step) * fade;
        velocity = (rush - pull * (away + rush * step)) * fade;
        return target + left;
    }
}
