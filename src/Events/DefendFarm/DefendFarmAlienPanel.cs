namespace Events.DefendFarm;

public sealed class DefendFarmAlienPanel : Component
{
    /// <summary>The clip calls for the fence's shot.</summary>
    public void AttackAlien()
    {
        AudioEntity.Instance.PlayEffect("attack");
        Node.Get<CommonBezierPathMove>("BeizerPath")!.DoMissionStarFly(() => Node.Living()?.Switch("Blast", true));
    }
}
