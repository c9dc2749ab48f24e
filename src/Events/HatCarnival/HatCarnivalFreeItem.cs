/*
 * Shows a step's rewards from the free track, after the base's setup.
 */
namespace Events.HatCarnival;

public sealed class HatCarnivalFreeItem : HatCarnivalStepItem
{
    protected override string Waiting => "collect";

    protected override void Created()
    {
        base.Created();
        ShowRewards(HatCarnivalManager.Free);
    }
}
