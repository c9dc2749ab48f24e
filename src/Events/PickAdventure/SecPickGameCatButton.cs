namespace Events.PickAdventure;

/// <summary>Counts the cats, and leads to where more are sold.</summary>
public sealed class SecPickGameCatButton : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Node.OnTap("", static () => SecPickGameManager.Instance.OpenSecPickGameCatDialog());
        Listen(SecPickMsg.CatFound, () => PlayAnimation("hit"));
    }
}
