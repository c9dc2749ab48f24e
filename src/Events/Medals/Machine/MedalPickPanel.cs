namespace Events.Medals.Machine;

/// <summary>The way into the pick game; grey without a pick.</summary>
public sealed class MedalPickPanel : Component
{
    protected override void Created()
    {
        Node.OnTap("", () => MedalManager.Instance.EnterBonusGame());
        Listen(MedalManager.OnBonusGameRefreshMsg, Refresh);
        Refresh();
    }

    void Refresh() => Get<Button>()!.Interactable = MedalManager.Instance.pickCount > 0;
}
