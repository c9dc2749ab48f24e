using Game.Slots.Runtime;

namespace Support.Samples.Gallery;

/// <summary>All that a lone cell asks of its reel: the animation of its symbol.</summary>
sealed class SampleReel : BaseReel
{
    public SampleReel(string animation) => elementConfigs = new()
    {
        elementResources = [new() { animationGO = animation }],
    };
}
