/*
 * Names "jackpot 3" as what this machine's common story wants.
 */
using Support.Machines;

namespace Themes.Tests.Classic;

public sealed class DudivEdeVedaStory() : MachineStory("DudivEdeVeda")
{
    protected override string[] Wanted => ["jackpot 3"];
}
