namespace Events.HatCarnival;

/// <summary>The number of hats that a step asks for.</summary>
public sealed class HatCarnivalRightLevelItem : HatCarnivalStepItem
{
    protected override string Waiting => "lock";

    protected override void Created()
    {
        base.Created();
        Node.Write("Text", Hats.GetScoreByIndex(index));
    }
}
