/*
 * Plays the usual story on RivaVurevaDudedi and names jackpot 0 as wanted.
 */
using Support.Machines;

namespace Themes.Tests.Locks;

public sealed class RivaVurevaDudediStory() : MachineStory("RivaVurevaDudedi")
{
    protected override string[] Wanted => ["jackpot 0"];
}
