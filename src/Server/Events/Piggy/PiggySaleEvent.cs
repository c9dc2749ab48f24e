using System.Runtime.CompilerServices;

namespace Server.Events.Piggy;

/// <summary>Its record tells the client that breaks pay more; see <see cref="PiggyBank.Break"/>.</summary>
public sealed class PiggySaleEvent() : LiveEvent<EventRules, EventState>("PiggySale")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new PiggySaleEvent());

    protected override void Begin(Call call, EventState state) =>
        ActivityRecords.Set(call, Key, 1, RoundAt(call)!.Value.End, []);
}
