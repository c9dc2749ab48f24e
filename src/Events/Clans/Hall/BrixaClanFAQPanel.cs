/*
 * Fills its list with eight rows, each from its own template, FAQItem0 to FAQItem7.
 */
namespace Events.Clans.Hall;

public sealed class BrixaClanFAQPanel : Component
{
    const int Questions = 8;

    protected override void Started() =>
        Get<ListView>()!.Fill(Questions, static (list, index) => list.NewRow($"FAQItem{index}"));
}
